using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// <summary>Lets a script insist on one thing being pressed.</summary>
public interface ISelectService
{
    /// <summary>The name of the one node that answers; empty while all do.</summary>
    string ObjectNameFilter { get; }

    void Initialize();

    /// <summary>A second lock replaces the first.</summary>
    void Lock(string objectName);

    void Unlock();

    void Dispose();
}

/// <summary>The game's own: it narrows what the menus answer to, and knows nothing of the world behind them.</summary>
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
