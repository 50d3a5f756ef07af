using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>An amount of a gained currency. `Bar` says how it fills the progress bar of the hero road or the season, if it does.</summary>
sealed record ResourcesTrackingPopupUIModel(IResourceUIModel Gain, IReadOnlyList<BarStretch>? Bar = null)
{
    /// <summary>Id of the hero that is unlocked when the bar is full.</summary>
    public string? HeroId { get; init; }
}

/// <summary>
/// A plate with a counter or a progress bar for each gained currency. It doesn't block the pointer. In the lobby it is above the hero.
/// While a screen is open, it covers that screen's title, and so none of its cards.
/// </summary>
sealed class ResourcesTrackingPopupWidget : BaseWidget
{
    const float FadeSeconds = .2f, CountSeconds = .25f, RestSeconds = .5f;
    const int OverTheMenus = 9;
    const float Height = 120;

    static readonly Place InTheLobby = Place.TopCentre(Place.Hug, Height).Inset(0, Frames.HeadHeight);

    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;
    [Inject] readonly IGorvashSoundService _sounds = null!;

    readonly CanvasGroup _group = new() { Alpha = 0, BlocksPointer = false };
    readonly Dictionary<eResource, ParticularResourceWidget> _counters = [];
    readonly Dictionary<eResource, ResourceProgressBarWidget> _bars = [];
    HeroPicture? _face;
    Node _plate = null!;
    Place _place;
    Func<bool> _isOverScreen = () => false;

    Place Where => _isOverScreen() ? Frames.OverTitle(Height) : InTheLobby;

    /// <summary>Shows a new popup and plays the gains one after the other. At the end of the sequence the popup is destroyed.</summary>
    public static Sequence Show(
        Node container, IReadOnlyList<ResourcesTrackingPopupUIModel> gains, Node source, Func<bool> isOverScreen)
    {
        var popup = new ResourcesTrackingPopupWidget { _isOverScreen = isOverScreen };

        // After several presses in the codex, the last plate may still be there. The new one takes its place at once.
        foreach (var last in container.GetAllInChildren<ResourcesTrackingPopupWidget>())
        {
            last._plate.Active = false;
            popup._group.Alpha = last._group.Alpha;
        }

        var node = container.Add(popup.Layout(gains));
        popup.Initialize();
        popup._face?.Show(gains.First(tracked => tracked.HeroId is not null).HeroId);
        return popup.Play(container.Sequence(), gains, source).AppendCallback(node.Destroy);
    }

    protected override void OnUpdate()
    {
        if (_place == Where) return;
        _place = Where;
        _plate.Rect.MoveTo(_place);
    }

    Node Layout(IReadOnlyList<ResourcesTrackingPopupUIModel> gains)
    {
        _place = Where;
        var plate = _plate = Panels.Plate("Plate", Theme.Hovering, _place)
            .With(new HorizontalLayout(Theme.GapBetweenCards) { Padding = new Edges(32, 0, 32, Theme.PanelLip) });

        foreach (var tracked in gains.DistinctBy(tracked => tracked.Gain.Resource))
        {
            var (gain, bar) = tracked;
            var slot = plate.Add(bar is null
                ? Prices.Counter(gain.Resource, Place.Item(Place.Hug, 72))
                : new Node("Progress", Place.Item(300, 72)) { ResourceProgressBarWidget.Layout(Place.Centre(260, 40).Moved(16, 0)) });

            if (bar is null) _counters[gain.Resource] = slot.Require<ParticularResourceWidget>();
            else _bars[gain.Resource] = slot.GetInChildren<ResourceProgressBarWidget>()!;
            if (tracked.HeroId is not null) plate.Add(Portraits.Face(Place.Item(84, 84)).As(out _face));
        }

        return new Node("ResourcesTracking") {
            this, _group, new Canvas(layer: OverTheMenus), plate,
        };
    }

    Sequence Play(Sequence timeline, IReadOnlyList<ResourcesTrackingPopupUIModel> gains, Node source)
    {
        foreach (var (resource, counter) in _counters)
            counter.ForceAmountBefore(gains.Where(tracked => tracked.Gain.Resource == resource).Sum(tracked => tracked.Gain.Amount));

        timeline.Append(_group.TweenFade(1, FadeSeconds));
        foreach (var (gain, stretches) in gains)
        {
            if (stretches is null) UpdateResource(timeline, gain, source);
            else PlayHeroRoadUpgradeAnimation(timeline, gain.Resource, stretches, source);
            timeline.AppendInterval(RestSeconds);
        }

        return timeline.Append(_group.TweenFade(0, FadeSeconds));
    }

    void UpdateResource(Sequence timeline, IResourceUIModel gain, Node source)
    {
        var counter = _counters[gain.Resource];
        Fly(timeline, gain.Resource, source, counter.FxPosition).AppendCallback(() =>
        {
            var total = new BasicResourceUIModel(gain.Resource, counter.Model.Amount + gain.Amount);
            counter.RefreshAmountAnimated(gain.Amount, CountSeconds).AppendCallback(() => counter.SetData(total));
        });
    }

    void PlayHeroRoadUpgradeAnimation(Sequence timeline, eResource resource, IReadOnlyList<BarStretch> stretches, Node source)
    {
        var bar = _bars[resource];
        if (bar.Model is null) Show(stretches[0].From, stretches[0].Max);

        var sound = resource == eResource.ESSENCE ? eUISound.CollectEssence : eUISound.QuestProgressFill;
        Fly(timeline, resource, source, bar.Icon.Node);
        foreach (var stretch in stretches)
            timeline.AppendCallback(() => _sounds.PlaySound(sound)).AppendFilling(bar.Node, stretch, Show);
        if (stretches.Any(stretch => stretch.To == stretch.Max)) timeline.AppendCallback(() => bar.Node.Punch(.15f, RestSeconds));

        void Show(int amount, int max) => bar.SetData(new ResourceProgressBarUIModel(resource, amount, max));
    }

    Sequence Fly(Sequence timeline, eResource resource, Node source, Node target) =>
        timeline.Append(_effects.ShowResourceExplosion(resource, source)).Join(_effects.AddResourceAnimated(resource, source, target));
}

sealed class TestHeroRoadTrackingPopupUIModel() : MenuSample<GorvashMenuView>("tracking", () => Frames.Bare(new GorvashMenuView()))
{
    protected override void Fill(GorvashMenuView view)
    {
        ResourcesTrackingPopupUIModel[] gains =
        [
            new(new BasicResourceUIModel(eResource.MONEY, 250)),
            new(new BasicResourceUIModel(eResource.ESSENCE, 120), [new BarStretch(500, 620, 800)]) { HeroId = "HERO_ZODO" },
            new(new BasicResourceUIModel(eResource.GEMS, 20)),
        ];

        ResourcesTrackingPopupWidget.Show(view.Node.Parent!, gains, view.Node, isOverScreen: () => true);
    }
}
