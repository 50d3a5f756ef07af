using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

sealed class BootSample : ISample
{
    public string Name => "boot";

    public void Build(Scene scene) =>
        scene.Add(SplashLayout.Splash(() => .6f, new ReactiveProperty<Trouble?>())).Require<SplashScreen>().Cover();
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
