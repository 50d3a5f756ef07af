using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// Lets a script insist on one thing being pressed.
public interface ISelectService
{
    /// The name of the one node that answers; empty while all do.
    string ObjectNameFilter { get; }

    void Initialize();

    /// A second lock replaces the first.
    void Lock(string objectName);

    void Unlock();

    void Dispose();
}

/// The game's own: it narrows what the menus answer to, and knows nothing of the world behind them.
public sealed class GorvashSelectService(UIStage stage) : ISelectService, IGameService
{
    public GameFeature Feature => GameFeature.Select;

    public string ObjectNameFilter { get; private set; } = "";

    public void Initialize() => Unlock();

    public void Lock(string objectName) => stage.Filter.ClickableObject = ObjectNameFilter = objectName;

    public void Unlock()
    {
        ObjectNameFilter = "";
        stage.Filter.ClickableObject = null;
    }

    public void Dispose() => Unlock();
}

sealed class SelectInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<GorvashSelectService>().As<ISelectService, IGameService>().SingleInstance();
}
