using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// What a tutorial can do with the lobby and its screens.

sealed class PlayGame(MainMenuUIService lobby) : InstantAction
{
    protected override void Act() => lobby.PlayGame();
}

/// <summary>Explains a feature, and finishes when the player has closed the explanation.</summary>
sealed class ShowFeatureInfoMenu(FeatureInfoMenuController info) : FsmStateAction
{
    public eFeatureInfoType FeatureType { get; set; }

    public override void OnEnter() => info.ShowMenu(FeatureType);

    public override void OnUpdate()
    {
        if (info is { IsOpen: false, IsTransitioning: false }) Finish();
    }
}

sealed class ShowPlayGameFeatureMenu(PlayGameFeatureMenuController page) : InstantAction
{
    protected override void Act() => page.ShowMenu(ePlayGameFeatureType.FIRST_TUTORIAL);
}

sealed class ShowPremiumPassPopup(PremiumPassPopupMenuController popup) : InstantAction
{
    protected override void Act() => popup.ShowMenu();
}

/// <summary>Asks whether the codex has a prize to claim, and the player has never claimed one.</summary>
sealed class IsFirstPrizeInCodex(CodexUIService codex) : Question
{
    protected override bool Holds => codex is { HasClaimedAnyRewards: false, ShouldIndicatorBeVisible: true };
}

/// <summary>Scrolls a list. Also finishes if the screen closes meanwhile, for example because the season ends.</summary>
abstract class ScrollAction : FsmStateAction
{
    Tween _motion = null!;

    public sealed override void OnEnter() => _motion = Scroll();

    public sealed override void OnUpdate()
    {
        if (!_motion.IsActive) Finish();
    }

    protected abstract Tween Scroll();
}

sealed class ScrollHeroRoadFromEndToBegining(HeroRoadMenuController road) : ScrollAction
{
    protected override Tween Scroll() => road.Menu.ScrollToTheBegining();
}

sealed class ScrollGorvashPassFromEndToBegining(SeasonPassMenuController pass) : ScrollAction
{
    public float Duration { get; set; }

    protected override Tween Scroll() => pass.Menu.ScrollFromEndToBegining(Duration);
}

sealed class ScrollShopToDailyGift(ShopMenuController shop) : ScrollAction
{
    public float Duration { get; set; }

    protected override Tween Scroll() => shop.Menu.ScrollToDailyGift(Duration);
}
