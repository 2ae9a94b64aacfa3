namespace Game;

/// <summary>The numbered steps from opening the game to playing it, each reported once per installation.</summary>
public static class ERegisterProcessSts
{
    public const uint OpenGame = 0;
    public const uint UnzipSuccess = 1;
    public const uint UnzipFail = 2;
    public const uint ConnectUpdateServerSuccess = 3;
    public const uint ConnectUpdateServerFail = 4;
    public const uint UpdateSuccess = 5;
    public const uint UpdateFail = 6;
    public const uint IntoUpdateScene = 7;
    public const uint ClickContinue = 8;
    public const uint RegistSuccess = 9;
    public const uint RegistFail = 10;

    /// <summary>The player goes on although a patch could not be fetched.</summary>
    public const uint EnterWithoutPatch = 11;

    public const uint ClickEnterGame = 12;
    public const uint ChooseServerSuccess = 13;
    public const uint ChooseServerFail = 14;
    public const uint EnterCreatePlot = 17;
    public const uint EnterCreateRole = 18;
    public const uint SureRoleGender = 19;
    public const uint SureRoleHead = 20;
    public const uint CreateRoleSuccess = 21;
    public const uint CreateRoleFail = 22;
    public const uint EnterGame = 23;
    public const uint InitSDKComplete = 24;
    public const uint StartConnect = 25;
    public const uint StartUnzip = 26;
    public const uint StartLoad = 27;
    public const uint LoginSuccess = 28;
    public const uint ConnectGameSuccess = 29;
    public const uint ConnectGameFail = 30;
    public const uint StartLoadNewScene = 31;
    public const uint SceneLoadComplete = 32;
    public const uint OnLoginViewShow = 33;

    /// <summary>Hands a step to whoever records them. The reason is 1 for a failure where a step has both ends.</summary>
    public static void Report(uint step, int reason = 0) =>
        GameInstance.signals.GetSignal("StatisticsSignal", "RegisterProcess").Dispatch([step, reason]);
}
