using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// <summary>Lets a script restrict clicks to a single node.</summary>
public interface ISelectService
{
    /// <summary>Name of the only node that reacts to clicks. Empty while all of them do.</summary>
    string ObjectNameFilter { get; }

    void Initialize();

    /// <summary>Lets only the node with this name react to clicks. A second lock replaces the first.</summary>
    void Lock(string objectName);

    void Unlock();

    void Dispose();
}

/// <summary>Restricts clicks on menus only, not on the 3D world behind them.</summary>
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
