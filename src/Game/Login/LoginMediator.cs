/*
 * Connects the login view with the login model, the platform SDK and a script table. OnCreated
 * starts the music and listens for updates, OnShow refreshes the view, and OnDestory stops the
 * music. Creation, showing and hiding are each passed on to the script after the work here is
 * done.
 */
using System.Collections;

namespace Game;

/// <summary>The login window: plays the music, and starts the platform's login on the first showing of a run.</summary>
public class LoginMediator : UITemplateMediator<LoginView>
{
    private const string table = "LuaLoginMediator";
    private const uint Music = 5006;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        GameInstance.audioMgr.PlayAudio(Music, true, true, false);
        // A view may be made anew; its mediator listens once.
        var (login, load) = (GameInstance.signals.login, GameInstance.signals.load);
        login.updateLoginView.RemoveListener(UpdateInfo);
        login.updateLoginView.AddListener(UpdateInfo);
        load.getCheckMode.RemoveListener(GetCheckMode);
        load.getCheckMode.AddListener(GetCheckMode);
        LuaHook.Call(table + ".OnCreated", args);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        UIInstance.Root?.ShowNames(false);
        UpdateInfo();
        var model = GameInstance.model.login;
        // The flag lives in the model, so a view made anew doesn't start the platform's login
        // again. It is cleared even when loginOnLoaded is off.
        if (model.IsFirstOpen)
        {
            if (PlatformHelp.SdkManager.m_sdkConfig.loginOnLoaded)
                CoroutineManager.StartCoroutine(LoginNextFrame());
            model.IsFirstOpen = false;
            ERegisterProcessSts.Report(ERegisterProcessSts.OnLoginViewShow);
        }
        LuaHook.Call(table + ".OnShow", args);
    }

    public override void OnHide()
    {
        base.OnHide();
        LuaHook.Call(table + ".OnHide");
    }

    public override void OnDestory()
    {
        base.OnDestory();
        GameInstance.audioMgr.StopAudio(Music, true);
    }

    /// <summary>
    /// The listeners stay registered after the view is destroyed, so a signal may find no living
    /// view and is then ignored.
    /// </summary>
    public void UpdateInfo() => View.Alive()?.UpdateBaseInfo();

    public void GetCheckMode() => View.Alive()?.GetCheckMode();

    private static IEnumerator LoginNextFrame()
    {
        yield return null;
        // Checked after the one-frame wait, so a login begun in the meantime isn't started twice.
        if (!GameInstance.model.login.sdkData.IsLogining)
            PlatformHelp.SdkManager.LoginSdk();
    }
}
