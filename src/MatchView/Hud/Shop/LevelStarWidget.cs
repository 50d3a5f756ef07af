using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

enum eLevelStarState { EMPTY, LEVEL_REACHED, NEXT_LEVEL }

/// One level of a relic. The one that is for sale beats.
sealed class LevelStarWidget : PooledWidget<eLevelStarState>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Swaying Beat = null!;

    public override void RefreshData()
    {
        Icon.Load(Model == eLevelStarState.EMPTY ? "icon_star_off" : "icon_star");
        Beat.Enabled = Model == eLevelStarState.NEXT_LEVEL;
        Node.LocalScale = Vector3.One;
    }
}
