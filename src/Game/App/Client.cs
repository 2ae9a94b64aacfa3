/*
 * Drives a script manager from the component's callbacks and draws a column of test buttons. A
 * click times an engine operation in C#, logs the seconds, then calls the script function with the
 * button's name. OnStart has to come first, since it creates the manager that the other callbacks
 * use.
 */
namespace Game;

/// <summary>Test behaviour: compares engine operations made here with the same ones made by scripts.</summary>
public class Client : Component
{
    private const int Rounds = 200_000;
    /// <summary>
    /// For the test that creates and destroys an object in each round.
    /// </summary>
    private const int FewerRounds = 20_000;

    private LuaScriptMgr scripts = null!;

    protected override void OnStart()
    {
        scripts = new LuaScriptMgr();
        scripts.Start();
        scripts.DoFile("System.Test");
    }

    protected override void OnFrame() => scripts.Update();

    protected override void OnLateFrame() => scripts.LateUpate();

    protected override void OnFixedStep() => scripts.FixedUpdate();

    protected override void OnGui()
    {
        Offer(0, "Test", Rounds, () => Owner.Position = Owner.Position);
        Offer(1, "Test2", Rounds, () => Owner.LookAt(Vector3.Forward));
        Offer(2, "Test3", Rounds, () => Owner.GetComponent<Client>());
        Offer(3, "Test4", Rounds, () => Quaternion.Euler(1, 2, 3));
        Offer(4, "Test5", FewerRounds, () => new SceneObject("test").DestroyNow());
    }

    /// <summary>
    /// Buttons stand 60 apart, so place 2 starts at y = 130. The loop blocks the frame until its
    /// rounds are done.
    /// </summary>
    private void Offer(int place, string name, int rounds, Action operation)
    {
        if (!Gui.Button(new Rect(10, 10 + place * 60, 120, 50), name))
            return;
        var began = Clock.RealSeconds;
        for (var i = 0; i < rounds; i++)
            operation();
        EngineLog.Info($"{Clock.RealSeconds - began}");
        scripts.CallLuaFunction(name, []);
    }
}
