/*
 * Builds the feature models in one constructor and keeps them in read-only fields, so the set
 * stays fixed once construction ends. The object publishes itself through GameInstance.model
 * before it makes the first model, which makes the order of the assignments matter.
 * BattleMagicModel and BattleReplayManager are singletons that are only referenced here.
 */
namespace Game;

/// <summary>The models of all features, made in this order.</summary>
public class ModelInstance
{
    public readonly LoadModel load;
    public readonly SceneModel scene;
    public readonly BagModel bag;
    public readonly MagicModel magics;
    public readonly MapModel maps;
    public readonly NpcModel npcs;
    public readonly LuckyDrawModel luckyDraw;
    public readonly DialogModel plot;
    public readonly HeadPortraitModel headPortrait;
    public readonly DialogPlot1Model plot1;
    public readonly UnLockModel unLock;
    public readonly TarvokPlatformModel tarvokPlatform;
    public readonly DialogPlot2Model plot2;
    public readonly BattleMagicModel battleMagic;
    public readonly BattleReplayManager battleReplayManager;
    public readonly LoginModel login;
    public readonly BattleModel battle;

    internal ModelInstance()
    {
        // Comes before the models: code that a model's constructor runs finds the earlier models
        // through GameInstance.model, and null for the later ones.
        GameInstance.model = this;
        load = new LoadModel();
        scene = new SceneModel();
        bag = new BagModel();
        magics = new MagicModel();
        maps = new MapModel();
        npcs = new NpcModel();
        luckyDraw = new LuckyDrawModel();
        plot = new DialogModel();
        headPortrait = new HeadPortraitModel();
        plot1 = new DialogPlot1Model();
        unLock = new UnLockModel();
        tarvokPlatform = new TarvokPlatformModel();
        plot2 = new DialogPlot2Model();
        battleMagic = BattleMagicModel.instance;
        battleReplayManager = BattleReplayManager.instance;
        login = new LoginModel();
        battle = new BattleModel();
    }
}
