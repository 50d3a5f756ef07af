using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

class ReadySample : HudSample
{
    public override string Name => "ready";

    protected virtual ePhase Phase => ePhase.FIRST;

    protected override void Show(GameplayUISystem hud, Scene scene)
    {
        var players = Players
            .Select((player, i) => new PlayerFoundUIModel(player.Hero, player.Name, hasSeasonPass: i == 1, isLocal: i == 0));
        hud.ReadyScreenMenu.SetData(new GameplayReadyScreenUIModel(Phase, [.. players], "WAVE_SAMPLE", isUnderdog: true));
        hud.ReadyScreenMenu.Show();
    }
}

sealed class PhaseSample : ReadySample
{
    public override string Name => "phase";

    protected override ePhase Phase => ePhase.SECOND;
}

sealed class StartSample : HudSample
{
    public override string Name => "start";

    protected override void Show(GameplayUISystem hud, Scene scene) => hud.StartScreenMenu.Show();
}

class RankingSample : HudSample
{
    static readonly string[] Times = ["-", "-", "02:12", "01:23"], Points = ["1,240", "980", "865", "410"];

    public override string Name => "ranking";

    protected virtual int OwnPosition => 1;

    protected virtual bool IsFinal => true;

    /// <summary>Whether the player in the last place has left the match.</summary>
    protected virtual bool HasLastLeft => false;

    protected override void Show(GameplayUISystem hud, Scene scene)
    {
        var lastBadge = HasLastLeft ? "icon_leave" : "icon_leaderboard_dead";
        string[] badges = ["icon_leaderboard_first", "icon_leaderboard_second", "icon_leaderboard_dead", lastBadge];
        var rows = Players.Select((player, i) => new PlayerBattleResultUIModel(
            $"{i + 1}", player.Hero, player.Name, badges[i], Times[i], Points[i], isSelected: i + 1 == OwnPosition, isDead: i > 1,
            RelicsOf(i), hasSeasonPass: i == 1, hasLeft: HasLastLeft && i == 3));
        hud.LeaderboardMenu.SetData(new UILeaderboardMenuModel([.. rows], OwnPosition, IsFinal));
        hud.LeaderboardMenu.Show();
    }
}

sealed class DefeatSample : RankingSample
{
    public override string Name => "defeat";

    protected override int OwnPosition => 3;

    protected override bool IsFinal => false;
}

sealed class SecondSample : RankingSample
{
    public override string Name => "second";

    protected override int OwnPosition => 2;
}
