using Autofac;

namespace Gorvash.Menus;

/// <summary>Opens a screen's view alone, with preview models, made-up balances and all alerts visible.</summary>
abstract class MenuSample<TView>(string name, Func<Node> layout) : ISample where TView : Menu
{
    public string Name => name;

    public virtual void Install(ContainerBuilder builder)
    {
        // Autofac resolves the latest registration by default, so the module comes first and the
        // sample wallet wins over one it might register.
        builder.RegisterModule<MenusModule>();
        builder.RegisterInstance<IWallet>(new SampleWallet());
        builder.RegisterInstance(new AlertPreview(new Alert(ShouldIndicatorBeVisible: true, Amount: 3)));
    }

    public void Build(Scene scene)
    {
        var uiSystem = scene.Scope.Resolve<GorvashUISystem>();
        var view = uiSystem.Add<TView>(layout());
        uiSystem.ShowMenu(view).InsertCallback(0, () => Fill(view));
    }

    protected virtual void Fill(TView view) { }
}

sealed class SampleWallet : IWallet
{
    public int GetAmount(eResource resource) => resource switch
    {
        eResource.MONEY => 12_450,
        eResource.GEMS => 320,
        eResource.POWER_TOKENS => 24,
        eResource.ESSENCE => 620,
        _ => 250,
    };
}
