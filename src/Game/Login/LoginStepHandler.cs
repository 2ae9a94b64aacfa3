namespace Game;

/// <summary>Message 1010: the game server leads the client through the steps of the login, and tells who left.</summary>
public sealed class LoginStepHandler : IPacketHandler
{
    private const uint LoginWindow = 4;
    private const uint ServerListWindow = 5;
    private const uint SecondServerListWindow = 653;
    private const uint AccountWindow = 7;
    private const uint RegisterWindow = 8;
    private const uint EnterGameStep = 23;

    public void HandPackage(NetPacket packet)
    {
        var action = packet.Bytes.readShort();
        Log.Write(LogLevel.INFO, $"登录流程 收到服务端数据 action:{action}", null);
        switch (action)
        {
            case 138:
                GameClient.SendReqItem();
                break;
            case 139:
                GameClient.SendReqMagic();
                CloseRegister();
                break;
            case 140:
                CompleteLogin();
                break;
            case 141:
                PlayerLeave(packet.Bytes);
                break;
        }
    }

    private static void CompleteLogin()
    {
        GameInstance.signals.GetSignal("StatisticsSignal", "RegisterProcess").Dispatch([EnterGameStep, 0]);
        GameInstance.net.ReconnectLoginSuccessClearData();
        GameInstance.IsInitData = true;
        GameInstance.signals.engine.LoginSuccess.Dispatch();
    }

    private static void CloseRegister()
    {
        var panels = GameInstance.signals.commanUI;
        panels.Destory.Dispatch(AccountWindow);
        panels.Close.Dispatch(ServerListWindow, false);
        panels.Close.Dispatch(SecondServerListWindow, false);
        panels.Close.Dispatch(LoginWindow, false);
        panels.Destory.Dispatch(RegisterWindow);
    }

    private static void PlayerLeave(ByteBuffer body)
    {
        var id = body.readUint();
        Log.Write(LogLevel.INFO, "玩家ID:{0},消失了！", [id]);
        if (GameInstance.objectManager.GetObject(id) != null)
            throw new NotSupportedException("Taking a player out of the world is not built yet");
    }
}
