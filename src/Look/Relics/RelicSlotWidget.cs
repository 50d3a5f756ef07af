using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// A place for a relic, which tells its level by a number or by stars. It swells when a relic comes or grows.
sealed class RelicSlotWidget : PooledWidget<RelicSlotUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned(Optional = true)] internal Label? LevelLabel;
    [Assigned(Optional = true)] internal Node? Stars;

    int? _prevLevel;

    public override void RefreshData()
    {
        Node.Active = !Model.isHidden;
        Icon.Node.Active = Model.HasRelic;
        Icon.Load(Model.iconName);
        LevelLabel?.Text = Model.ShouldShowLevel ? $"{Model.level}" : "";
        for (var star = 0; star < Stars?.Children.Count; star++) Stars.Children[star].Active = star < Model.level;

        if (Model.level > _prevLevel) Icon.Node.Punch(.7f, .5f);
        _prevLevel = Model.level;
    }

    protected override void DisposeInternal() => _prevLevel = null;
}
