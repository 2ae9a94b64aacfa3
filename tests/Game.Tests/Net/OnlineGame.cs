using Sample.Servers;

namespace Game.Tests;

/// <summary>Client and sample servers in one world, on one virtual clock. Plays the part of the scripts.</summary>
internal sealed class OnlineGame : IDisposable
{
    private readonly DataFolders data = new();
    private readonly List<uint> boxes = [];

    public OnlineGame(ServerOptions? options = null)
    {
        GameInstance.strConfgis = Texts();
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        ServiceInfo.CheckMode = 0; // as the update server's answer sets it
        Net = new NetworkManager();
        LoginService.instance.Init();
        Servers = new LocalServers(options);
        Servers.JoinFrames();
        new SceneObject("Client") { Persistent = true }.AddComponent<ClientStep>();
        GameInstance.signals.engine.InitComplete.AddListener(GameClient.SendReqOther);
        GameInstance.signals.commanUI.Show.AddListener((panel, _) => boxes.Add(panel));
    }

    public NetworkManager Net { get; }

    public LocalServers Servers { get; }

    /// <summary>How often the message box was shown.</summary>
    public int Boxes => boxes.Count(panel => panel == 26);

    public void AtLoginServer(Action send)
    {
        Net.ConnectToLoginServer(send, "127.0.0.1", Servers.Login.Port);
    }

    /// <summary>Steps until the transcript has a line with this text, from a given line on; answers its place.</summary>
    public int Await(string text, int from = 0, double seconds = 20)
    {
        var found = -1;
        var frames = (int)(seconds * 60);
        if (!Host.StepUntil(() => (found = Servers.Transcript.Lines.FindIndex(from, line => line.Contains(text))) >= 0, frames))
            Assert.Fail($"\"{text}\" did not come. Transcript:\n{string.Join("\n", Servers.Transcript.Lines)}");
        return found;
    }

    public void Step(double seconds) => Host.Step((int)(seconds * 60));

    /// <summary>A new account with a role, signed in to the end.</summary>
    public void SignUp()
    {
        AtLoginServer(() => LoginService.instance.SendToRegister("mira", "river stone"));
        Await("-> 1001 result=0");
        var role = ByteBuffer.Allocate(0);
        role.writeString("Fernfoot");
        role.writeUint(111010);
        role.writeByte(1);
        role.writeByte(1);
        role.writeInt(0);
        role.writeInt(0);
        role.writeString("");
        role.writeByte(0);
        Net.SendDataToServer(1001, role);
        FinishLogin();
    }

    public void FinishLogin(int from = 0)
    {
        Await("-> 1006 part=3", from);
        Host.Step(2);
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        // each login brings its data anew
        GameInstance.IsInitData = false;
        GameInstance.IsInitData = true;
        Await("-> 1010 step=140", from);
        Host.Step(2);
    }

    /// <summary>The few texts that this road reads.</summary>
    private static StrDBConfigManager Texts()
    {
        var texts = new StrDBConfigManager();
        (uint, string)[] rows =
            [(502002, "·"), (502008, "-"), (502009, "(new)"), (502010, "(recommended)"), (410099, "Keep trying")];
        foreach (var (id, text) in rows)
            texts.cfgStringMgr.list.Add(new CfgString { ID = id, Content = text });
        texts.Init();
        return texts;
    }

    public void Dispose()
    {
        Servers.Dispose();
        data.Dispose();
    }

    private sealed class ClientStep : Component
    {
        protected override void OnFrame() => GameInstance.net.Breathe();
    }
}
