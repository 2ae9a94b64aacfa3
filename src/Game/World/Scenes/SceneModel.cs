namespace Game;

/// <summary>What is shown in a scene, and what is let go with it.</summary>
public class SceneModel
{
    private static readonly string[] wholeKinds = [ResourceModel.ResTypeName, ResourceEffect.ResTypeName, ResourceAnimation.ResTypeName];
    private static readonly string[] assetKinds = [ResourceAudio.ResTypeName, ResourceTexture.ResTypeName];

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
