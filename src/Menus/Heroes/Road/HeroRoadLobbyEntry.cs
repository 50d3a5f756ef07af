using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The next hero on the road, and the progress towards it. At the road's end, an unlit toy announces more heroes.</summary>
sealed class HeroRoadLobbyEntry() : LobbyEntry<HeroRoadMenuController>(LobbyPlace.HeroRoad)
{
    HeroPicture _face = null!;
    Label _title = null!;
    ProgressBarWidget _bar = null!;
    Node _finished = null!;

    [Inject] public HeroRoadUIService Road { private get; init; } = null!;
    [Inject] public Texts Texts { private get; init; } = null!;

    public override Node Build() => LobbyPieces
        .ProgressPanel(Place, Portraits.Face(Engine.UI.Place.Fill).As(out _face), Theme.Gain, out _title, out _bar)
        .Holding(
            Labels.Plain("UI_HERO_ROAD_FINISHED", Theme.Tiny, Engine.UI.Place.At(92, 46, 356, 32), Align.Left, Theme.Secondary)
                .As(out _finished));

    public override void Preview() => Show("Next: Zodo", new("HERO_ZODO", "Zodo", new(eResource.ESSENCE, 90, 150), IsUnlocking: true));

    public override void SubscribeToEvents() => RefreshOn<OnCharacterUnlocked>();

    public override void Refresh()
    {
        var next = Road.GetHeroRoadUIModel().FirstOrDefault();
        var title = next is null ? "UI_HERO_ROAD_SOON"
            : next.IsReady ? "UI_HERO_ROAD_WAKE"
            : "UI_HERO_ROAD_NEXT";
        Show(Texts.Get(title, next?.HeroName), next);
    }

    void Show(string title, HeroRoadSlotUIModel? next)
    {
        _title.Text = title;
        _face.Show(next?.HeroId, next is null ? ToyMood.Unlit : ToyMood.Idle);
        _finished.Active = next is null;
        _bar.Node.Active = _bar.ProgressLabel!.Node.Active = next is not null;
        if (next is not null) _bar.SetData(next.ProgressBarModel);
    }
}
