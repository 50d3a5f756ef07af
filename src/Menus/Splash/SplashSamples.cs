using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

sealed class BootSample : ISample
{
    public string Name => "boot";

    public void Build(Scene scene) =>
        scene.Add(SplashLayout.Splash(() => .6f, new ReactiveProperty<Trouble?>())).Require<SplashScreen>().Cover();
}

sealed class DownloadSample : ISample
{
    public string Name => "download";

    public void Build(Scene scene)
    {
        var splash = scene.Add(SplashLayout.Splash(() => .6f, new ReactiveProperty<Trouble?>())).Require<SplashScreen>();
        splash.Cover();
        splash.ShowBundleInfo(showBundle: true, showTips: false);
        splash.UpdateBundleProgress(.4f, "1228 / 3072 KB");
    }
}

abstract class TroubleSample(string name, int errorCode, string titleKey, string messageKey) : ISample
{
    public string Name => name;

    protected virtual string AnswerKey => "UI_TRY_AGAIN";

    public void Build(Scene scene)
    {
        var texts = scene.Scope.Resolve<Texts>();
        var message = texts.Get(messageKey, "http://192.168.178.123:8470/");
        var trouble = new ReactiveProperty<Trouble?>(new Trouble(errorCode, texts.Get(titleKey), message));
        scene.Add(SplashLayout.Splash(() => .6f, trouble)).Require<SplashScreen>().Cover();
        scene.Add(SplashLayout.Popup(trouble, () => Answer(scene, trouble), () => trouble.Value = null, AnswerKey));
    }

    protected virtual void Answer(Scene scene, ReactiveProperty<Trouble?> trouble) => trouble.Value = null;
}

sealed class LostServerSample() : TroubleSample("trouble", ErrorCodes.ConnectionError, "UI_LOGIN_ERROR_TITLE", "UI_CONNECTION_ERROR");

sealed class SilentServerSample() : TroubleSample("no-answer", ErrorCodes.ConnectionError, "UI_LOGIN_ERROR_TITLE", "UI_SILENCE_ERROR");

sealed class UnknownAccountSample()
    : TroubleSample("unknown-account", ErrorCodes.UnableToLoadUser, "UI_LOGIN_ERROR_TITLE", "UI_UNKNOWN_ACCOUNT_ERROR");

/// <summary>Not only a sample: a second instance of the game shows this instead of starting.</summary>
sealed class AlreadyOpenSample() : TroubleSample("already-open", ErrorCodes.None, "UI_ALREADY_OPEN_TITLE", "UI_ALREADY_OPEN")
{
    protected override string AnswerKey => "UI_LEAVE_QUIT";

    protected override void Answer(Scene scene, ReactiveProperty<Trouble?> trouble) => scene.Scope.Resolve<NodeTree>().Quit();
}
