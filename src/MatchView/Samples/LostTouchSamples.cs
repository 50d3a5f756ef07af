using Gorvash.Engine;

namespace Gorvash.MatchView;

// Samples of lost connections. Four players have long names, one of them has left, and one is silent. The player's own line is cut too.

static class LostTouch
{
    /// <summary>Seconds until the picture is taken. By then the notice about the lost connection also says what to do.</summary>
    public const float ShotAfter = 10;

    public static readonly (string Hero, string Name)[] Players =
    [
        ("HERO_DIZ", "Maximilian of the Marsh"), ("HERO_DOVEDU", "Wilhelmina Quarterstaff"), ("HERO_VOZI", "Bartholomeus the Quiet"),
        ("HERO_RIDADEZ", "MMMMMMMMMMMMMMMMMMMMMMMM"),
    ];
}

sealed class LostTouchInFightSample : FightHudSample, ISample
{
    public override string Name => "lost-touch";

    public override (string Hero, string Name)[] Players { get; } = [.. LostTouch.Players];

    public float ShotAfter => LostTouch.ShotAfter;

    public override bool IsReconnecting => true;

    protected override eMatchScoreState[] States =>
        [eMatchScoreState.ALIVE, eMatchScoreState.SILENT, eMatchScoreState.ALIVE, eMatchScoreState.LEFT];

    protected override string News => "{1} has lost touch";
}

sealed class LostTouchInShopSample : ShopSample, ISample
{
    public override string Name => "lost-touch-shop";

    public override (string Hero, string Name)[] Players { get; } = [.. LostTouch.Players];

    public float ShotAfter => LostTouch.ShotAfter;

    public override bool IsReconnecting => true;

    protected override eCustomerState[] States =>
        [eCustomerState.CHOOSING, eCustomerState.SILENT, eCustomerState.READY, eCustomerState.GONE];

    protected override void Show(GameplayUISystem hud, Scene scene)
    {
        base.Show(hud, scene);
        hud.NotificationsWidget.Show($"{Players[3].Name} has left".ToUpperInvariant(), seconds: 60);
    }
}

sealed class LostTouchInRankingSample : RankingSample
{
    public override string Name => "lost-touch-ranking";

    public override (string Hero, string Name)[] Players { get; } = [.. LostTouch.Players];

    protected override int OwnPosition => 3;

    protected override bool IsFinal => false;

    protected override bool HasLastLeft => true;
}
