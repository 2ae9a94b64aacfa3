namespace Game;

/// <summary>What is shown in a scene, and what is let go with it.</summary>
public class SceneModel
{
    private static readonly string[] wholeKinds = [ResourceModel.ResTypeName, ResourceEffect.ResTypeName, ResourceAnimation.ResTypeName];
    private static readonly string[] assetKinds = [ResourceAudio.ResTypeName, ResourceTexture.ResTypeName];

    /// <summary>The people whom the tables place in the scene; they can be spoken to.</summary>
    public void ShowNpc()
    {
        foreach (var row in GameInstance.model.npcs.getScenNpc(GameInstance.scene.sceneId) ?? [])
        {
            if (row.mapid != 0)
                GameInstance.objectManager.AppearNPC(new NPCAppearInfo(row.id))?.IsSelectEffect = true;
        }
    }

    /// <summary>The ways out. They need no name above them.</summary>
    public void ShowTransPoint()
    {
        foreach (var row in GameInstance.model.maps.getCfgLevelEnters(GameInstance.scene.sceneId) ?? [])
            GameInstance.objectManager.AppearTransPoint(new TransPointAppearInfo(row.id))?.SetHudVisible(false);
    }

    /// <summary>The creatures of others; the hero's own come with him.</summary>
    public void ShowAllEudemon()
    {
        var (objects, hero) = (GameInstance.objectManager, GameInstance.hero);
        foreach (var id in objects.GetObjects(EObjectType.Eudemon).ToArray())
        {
            if (id != hero.idFollowEudemon && id != hero.idFollowVexil)
                objects.AppearObj(objects.GetObject(id));
        }
    }

    public void ShowAllPlayer()
    {
        var objects = GameInstance.objectManager;
        foreach (var id in objects.GetObjects(EObjectType.OtherPlayer).ToArray())
            objects.AppearObj(objects.GetObject(id));
    }

    /// <summary>Drops everything that the left scene may have loaded. Locked resources, and those that scripts hold, stay.</summary>
    public void UnloadAssetsAll()
    {
        foreach (var resource in wholeKinds.SelectMany(static kind => ResourceManager.GetAllResourceByType(kind)?.Values.ToArray() ?? []))
        {
            resource.UnloadAssets();
            resource.UnloadSerialize();
        }
        foreach (var resource in assetKinds.SelectMany(static kind => ResourceManager.GetAllResourceByType(kind)?.Values.ToArray() ?? []))
            resource.UnloadAssets();
    }

    public void UnloadAssetScene(uint sceneId)
    {
        if (GameInstance.confgis.cfgSceneInfoMgr.GetConfig(sceneId) is not { } row
            || ResourceManager.GetResource(ResourceScene.ResTypeName, row.ini_index) is not { isLock: false } resource)
            return;
        resource.UnloadAssets();
        resource.UnloadSerialize();
    }
}
