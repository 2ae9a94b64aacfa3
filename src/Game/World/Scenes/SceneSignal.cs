/*
 * Holds the signals of scene switching, with shortcuts that ask for a particular scene. The
 * shortcuts dispatch switchScene, which SceneFacade maps to EnterSceneCommand.
 */
namespace Game;

/// <summary>Signals of scene switching. The scene manager owns the one instance.</summary>
public class SceneSignal : SignalSet
{
    public Signal<uint, bool> switchScene => getSignal<uint, bool>(nameof(switchScene));

    public Signal<uint, string, byte> switchComplete => getSignal<uint, string, byte>(nameof(switchComplete));

    public Signal<uint> startSwitch => getSignal<uint>(nameof(startSwitch));

    public Signal<uint, string, byte> levelScene => getSignal<uint, string, byte>(nameof(levelScene));

    /// <summary>
    /// Reads serverSceneID at the moment of the call, so it follows the latest value set there.
    /// </summary>
    public void ReturnTo() => switchScene.Dispatch(GameInstance.scene.serverSceneID, false);

    public void GoStoreScene()
    {
        // Stored before the switch is asked for, while the hero still stands in the old scene.
        // serverSceneID is left alone, so ReturnTo can still name the scene to go back to.
        GameInstance.scene.serverPostion = GameInstance.hero.Position;
        switchScene.Dispatch(ESceneTypeID.StoreSceneID, false);
    }

    public void GoCharScene()
    {
        GameInstance.signals.GetSignal("StatisticsSignal", "RegisterProcess").Dispatch([31u, 0]);
        switchScene.Dispatch(ESceneTypeID.CharSceneID, false);
    }

    public void GoChoosePetScene() => switchScene.Dispatch(ESceneTypeID.ChoosePetSceneID, false);

    public void FruitTreeScene() => switchScene.Dispatch(ESceneTypeID.FruitTreeSceneID, false);

    public void GoWorldBossScene() => switchScene.Dispatch(ESceneTypeID.WorldBossSceneID, false);
}
