using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The season pass in the lobby. After a match, the points that were won fly to its bar and fill it level by level.</summary>
sealed class SeasonPassLobbyEntry() : LobbyEntry<SeasonPassMenuController>(LobbyPlace.SeasonPass)
{
    Label _title = null!;
    ProgressBarWidget _bar = null!;
    int? _pointsBeforeMatch;
    Sequence? _gain;

    [Inject] public SeasonPassMenuUIService Service { private get; init; } = null!;
    [Inject] public Texts Texts { private get; init; } = null!;
    [Inject] public UIParticlesEffectsUseCases Particles { private get; init; } = null!;
    [Inject] public IGorvashSoundService Sounds { private get; init; } = null!;
    [Inject] public ITutorialState Tutorial { private get; init; } = null!;

    public override bool IsAvailable => Service.IsSeasonPassActive;

    /// <summary>True while the player sees the bar: neither on another screen, nor under a tour's veil.</summary>
    bool IsSeen => Lobby.IsInFront && !Tutorial.IsTutorialRunning;

    public override Node Build() => LobbyPieces.ProgressPanel(Place, Pictures.Icon("icon_moon", 56), Theme.Sky, out _title, out _bar)
        .Holding(Badges.Count(Badges.Corner(40, 40).Moved(8, 14)).When<SeasonRewardsAlertIndicatorCondition>());

    public override void Preview() => Show("Season pass 12", new ProgressBarUIModel(250, 400));

    public override void SubscribeToEvents()
    {
        RefreshOn<OnSeasonPassRefreshed>();
        Lobby.On<OnGameMatchStarted>(_ => CachedCurrentPoints());
    }

    /// <summary>Remembers the current points, so that the next refresh can show what was gained since.</summary>
    public void CachedCurrentPoints() => _pointsBeforeMatch ??= Service.CurrentPoints;

    public override void Refresh()
    {
        if (_gain is { IsActive: true } || Service.GetPointsModel() is not { } now) return;

        // If a new season has begun, there are fewer points than before.
        var before = Math.Min(_pointsBeforeMatch ?? int.MaxValue, Service.CurrentPoints);
        var stretches = Service.GetStretches(before, Service.CurrentPoints);
        Show(TitleAt(before), stretches is [var first, ..] ? new ProgressBarUIModel(first.From, first.Max) : now);
        if (!IsSeen) return;

        Screen.Value.OfferNewSeason();
        _pointsBeforeMatch = null;

        // A tour that is due starts in the next picture, and comes first: the points then fly after it.
        if (stretches.Count > 0) _gain = _bar.Node.Sequence().AppendCallback(() => _gain = ShowTrackingAnimation(before, stretches));
    }

    /// <summary>Fills the bar from `points` on. A new level is named once its bar is full.</summary>
    Sequence ShowTrackingAnimation(int points, List<BarStretch> stretches)
    {
        var before = points;
        var timeline = _bar.Node.Sequence()
            .Append(_bar.Node.Tween(UIParticlesEffects.FlightSeconds, _ => StayInLobby(before)))
            .Join(Particles.ShowResourceExplosion(eResource.GORVASH_POINTS, Lobby.Menu.Node))
            .Join(Particles.AddResourceAnimated(eResource.GORVASH_POINTS, Lobby.Menu.Node, _bar.Node));
        foreach (var stretch in stretches)
        {
            points += stretch.To - stretch.From;
            var title = TitleAt(points);
            timeline.AppendCallback(PlayFilling)
                .AppendFilling(_bar.Node, stretch, (amount, max) => _bar.SetData(new ProgressBarUIModel(amount, max)))
                .AppendCallback(() => ShowLevel(title));
        }

        return timeline.AppendCallback(() =>
        {
            _gain = null;
            Refresh();
        });
    }

    /// <summary>Stops the flight if the player has left the lobby, or a tour has started. It begins anew afterwards.</summary>
    void StayInLobby(int pointsBefore)
    {
        if (IsSeen) return;

        _gain!.Kill();
        _pointsBeforeMatch = pointsBefore;
    }

    void PlayFilling()
    {
        if (IsSeen) Sounds.PlaySound(eUISound.QuestProgressFill);
    }

    void ShowLevel(string title)
    {
        if (_title.Text == title) return;

        _title.Text = title;
        if (IsSeen) Particles.ShowParticleExplosion(UIParticlesEffects.Sparks, _bar.Node);
    }

    string TitleAt(int points) => Texts.Get("UI_SEASON_PASS_LEVEL", Service.LevelAt(points));

    void Show(string title, IProgressBarUIModel points)
    {
        _title.Text = title;
        _bar.SetData(points);
    }
}

sealed class QuestsLobbyEntry() : LobbyEntry<SeasonPassMenuController>(LobbyPlace.Quests)
{
    [Inject] public SeasonPassMenuUIService Service { private get; init; } = null!;

    public override bool IsAvailable => Service.IsSeasonPassActive;

    protected override Node[] Alerts => [Badges.Count().When<QuestsAmountAlertIndicatorWidgetCondition>()];

    public override void Open() => Screen.Value.ShowMenu(onQuests: true);
}

/// <summary>The button beside the lobby's hero that opens the quests. It is shown while a quest has to be done with that hero.</summary>
sealed class HeroQuestsLobbyEntry() : LobbyEntry<SeasonPassMenuController>(LobbyPlace.HeroQuests)
{
    [Inject] public QuestsUIService Quests { private get; init; } = null!;
    [Inject] public CharacterSelectedService Selection { private get; init; } = null!;

    public override bool IsAvailable => Quests.HeroHaveQuests(Selection.GetCharacterSelected().Model.StaticModel.Id);

    public override void Open() => Screen.Value.ShowMenu(onQuests: true);
}
