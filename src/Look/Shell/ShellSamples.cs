using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Economy;
using Gorvash.Engine;
using R3;

namespace Gorvash.Look;

public sealed class BootSample : ISample
{
    public string Name => "boot";

    public void Build(Scene scene) => scene.Add(ShellLayout.Boot(() => .6f, new ReactiveProperty<Trouble?>()));
}

public sealed class TroubleSample : ISample
{
    public string Name => "trouble";

    public void Build(Scene scene)
    {
        var texts = scene.Scope.Resolve<Texts>();
        var trouble = new ReactiveProperty<Trouble?>(
            new Trouble(ErrorCodes.ConnectionError, texts.Get("UI_LOGIN_ERROR_TITLE"), texts.Get("UI_CONNECTION_ERROR")));
        scene.Add(ShellLayout.Boot(() => .6f, trouble));
        scene.Add(ShellLayout.Popup(trouble, () => trouble.Value = null));
    }
}
