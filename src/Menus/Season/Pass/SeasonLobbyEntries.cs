using Gorvash.Client.Meta;

namespace Gorvash.Menus;

sealed class SeasonPassLobbyEntry() : LobbyEntry<SeasonPassMenuController>(LobbyPlace.SeasonPass)
{
    Label _title = null!;
    ProgressBarWidget _bar = null!;

    public required SeasonPassMenuUIService Service { private get; init; }
    public required Texts Texts { private get; init; }

    public override bool IsAvailable => Service.IsSeasonPassActive;

    public override Node Build() => LobbyPieces.ProgressPanel(Place, Pictures.Icon("icon_moon", 56), Theme.Sky, out _title, out _bar)
        .Holding(Badges.Count(Badges.Corner(40, 40).Moved(8, 14)).When<SeasonRewardsAlertIndicatorCondition>());

    public override void Preview() => Show("Season pass", new ProgressBarUIModel(250, 400));

    public override void SubscribeToEvents() => RefreshOn<SeasonPassRefreshedEvent>();

    public override void Refresh()
    {
        if (Service.GetPointsModel() is { } points) Show(Texts.Get("UI_SEASON_PASS"), points);
    }

    void Show(string title, IProgressBarUIModel points)
    {
        _title.Text = title;
        _bar.SetData(points);
    }
}

sealed class QuestsLobbyEntry() : LobbyEntry<SeasonPassMenuController>(LobbyPlace.Quests)
{
    public required SeasonPassMenuUIService Service { private get; init; }

    public override bool IsAvailable => Service.IsSeasonPassActive;

    protected override Node[] Alerts => [Badges.Count().When<NewQuestsAlertIndicatorCondition>()];

    public override void Open() => Screen.Value.ShowMenu(onQuests: true);
}

/// Beside the hero, while a quest asks for that hero.
sealed class HeroQuestsLobbyEntry() : LobbyEntry<SeasonPassMenuController>(LobbyPlace.HeroQuests)
{
    public required QuestsUIService Quests { private get; init; }
    public required CharacterSelectedService Selection { private get; init; }

    public override bool IsAvailable => Quests.HeroHaveQuests(Selection.GetCharacterSelected().Model.StaticModel.Id);

    public override void Open() => Screen.Value.ShowMenu(onQuests: true);
}
