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

sealed class TroubleSample : ISample
{
    public string Name => "trouble";

    public void Build(Scene scene)
    {
        var texts = scene.Scope.Resolve<Texts>();
        var trouble = new ReactiveProperty<Trouble?>(
            new Trouble(ErrorCodes.ConnectionError, texts.Get("UI_LOGIN_ERROR_TITLE"), texts.Get("UI_CONNECTION_ERROR")));
        scene.Add(SplashLayout.Splash(() => .6f, trouble)).Require<SplashScreen>().Cover();
        scene.Add(SplashLayout.Popup(trouble, () => trouble.Value = null));
    }
}
