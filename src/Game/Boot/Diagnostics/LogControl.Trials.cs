/*
 * Puts test objects into the running world and writes out what the resource manager holds. The
 * creating methods take what they need from the hero, and two fields carry state from call to
 * call: MaxID gives each new player its number, and maxObj holds the limit that was set last.
 */
using System.Globalization;
using System.Text;

namespace Game;

// What developers call from the script line to try the world with.
public partial class LogControl
{
    private const int FewObjects = 3;
    private const int ManyObjects = 20;
    private const uint TestPlayerModel = 200005;

    private static readonly string[] listedKinds = [ResourceModel.ResTypeName, ResourcePanel.ResTypeName, ResourceEffect.ResTypeName, ResourceScene.ResTypeName];

    /// <summary>
    /// Counted down before use, so the first player gets 999999998. A number is used up even when
    /// no player comes of it.
    /// </summary>
    [Stored] public uint MaxID = 999_999_999;
    [Stored] public int maxObj = FewObjects;

    /// <summary>A creature that follows the hero.</summary>
    public void CreateEudemon(uint id)
    {
        GameInstance.hero.CreateTempEudemon(id, id, "Test");
        // Puts the prompt back into the field that the panel shows for this id.
        followEudId = "填入跟随精灵ID";
    }

    /// <summary>Another player, where the hero stands.</summary>
    public void CreatePlayer()
    {
        if (GameInstance.objectManager.On_SC_PlayerAppear(--MaxID) is not { } player)
            return;
        var hero = GameInstance.hero;
        (player.Position, player.Direction, player.BelongScene) = (hero.Position, hero.Direction, hero.BelongScene);
        (player.ModelId, player.Name) = (TestPlayerModel, MaxID.ToString(CultureInfo.InvariantCulture));
        // Place, scene, model and name are set by now, so the player doesn't appear without them.
        GameInstance.objectManager.AppearObj(player);
        player.IsWaitAppearData = false;
        Log.Write(LogLevel.INFO, "玩家ID:{0},名称{1}出现了！", [player.ID, player.Name]);
    }

    /// <summary>Shows few other players, or many.</summary>
    public void RemovePlayer()
    {
        // The first call goes from 3 to 20, the next back to 3. Another stored value also leads to
        // 3.
        maxObj = maxObj == FewObjects ? ManyObjects : FewObjects;
        GameInstance.objectManager.SetMaxObject(maxObj);
    }

    /// <summary>Lists what the registered resources have loaded.</summary>
    public void PrintAllLoadItem()
    {
        var text = new StringBuilder();
        foreach (var kind in listedKinds)
        {
            foreach (var (_, resource) in ResourceManager.GetAllResourceByType(kind) ?? [])
            {
                // The builder is emptied for each resource, so each gets an entry of its own, with
                // its unlocked items below.
                text.Clear().Append($"{resource.MainAsset?.ResName} : {resource.IsToAssets}{new string('=', 20)}");
                foreach (var item in resource.GatherDownloadItem().Where(static item => !item.isLock))
                    text.Append($"\n{kind} ({item.url}) 是否已下载：{item.IsDone} 引用个数:{item.GetByCityedCount()}");
                EngineLog.Error(text.ToString());
            }
        }
    }
}
