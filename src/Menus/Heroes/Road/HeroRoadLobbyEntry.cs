using Gorvash.Client.Meta;

namespace Gorvash.Menus;

/// The hero that joins next, and how far the player is from it. It leads to that hero's screen.
sealed class HeroRoadLobbyEntry() : LobbyEntry(LobbyPlace.HeroRoad)
{
    Label _title = null!;
    ProgressBarWidget _bar = null!;

    public required HeroRoadsSystem Road { private get; init; }
    public required CharactersUIService Characters { private get; init; }
    public required Texts Texts { private get; init; }
    public required Lazy<HeroInfoMenuController> HeroInfo { private get; init; }

    public override bool IsAvailable => Road.GetCharacterInProgress() is not null;

    public override Node Build() => LobbyPieces
        .ProgressPanel(Place, Pictures.Icon("currency_essence", 56), Theme.Gain, out _title, out _bar)
        .Holding(Badges.Dot().When<HeroWithinReachCondition>());

    public override void Preview() => Show("Next: Zodo", 90, 150);

    public override void SubscribeToEvents()
    {
        RefreshOn<CharacterUnlockedEvent>();
        RefreshOn<PlayerResourceValueChangedEvent>();
    }

    public override void Refresh()
    {
        if (Road.GetCharacterInProgress() is { } heroId && Road.GetPurchasePrice(heroId) is { } price)
            Show(Texts.Get("UI_HERO_ROAD_NEXT", Characters.GetName(heroId)), price.Held, price.Full.Amount);
    }

    public override void Open()
    {
        if (Road.GetCharacterInProgress() is { } heroId) HeroInfo.Value.ShowMenu(heroId);
    }

    void Show(string title, int held, int needed)
    {
        _title.Text = title;
        _bar.SetData(new ProgressBarUIModel(held, needed));
    }
}

sealed class HeroWithinReachCondition(HeroRoadsSystem road) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => road.GetCharacterInProgress() is { } heroId && road.GetPurchasePrice(heroId) is { Gems: 0 };
}
