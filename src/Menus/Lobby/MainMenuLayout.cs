using static Gorvash.Menus.LobbyPlace;

namespace Gorvash.Menus;

static class MainMenuLayout
{
    /// <summary>Distance from the centre of the Play button to those of the buttons on its left and right.</summary>
    public const float BesidePlay = 322;

    const float CornerWidth = 464;

    static readonly Place Square = Place.Item(96, 96), Tile = Place.Item(144, 128), Panel = Place.Item(CornerWidth, 96);

    public static Node Build()
    {
        var view = new MainMenuView();
        return Frames.Bare(view,
            LobbyScenery.Build(),
            Panels.Stage("Stage").Holding(
                new Node("Vacancies").Holding([.. LobbyScenery.FriendPodiums.Select(LobbyScenery.Vacancy)]).As(out view.Vacancies),
                view.Room(Party, Place.Fill),
                Displayers.OnPodium(Place.At(630, 674, 660, 256), toySize: 758, spins: true, clickable: true).As(out view.Hero)),
            new Node("Controls") { new CanvasGroup().As(out view.Controls) }.Holding(
                Standing(view),
                view.Room(MatchRewards, Place.At(Theme.SideMargin, 264, CornerWidth, 160)),
                Purse(view),
                Corner(Place.BottomLeft(CornerWidth, Place.Hug), Align.Left,
                    [view.Room(HeroRoad, Panel)], view.Room(Heroes, Tile), view.Room(Skins, Tile), view.Room(Codex, Tile)),
                Corner(Place.BottomRight(CornerWidth, Place.Hug), Align.Right,
                    [view.Room(DailyReward, Place.Item(CornerWidth, DailyRewardWidget.Height)), view.Room(SeasonPass, Panel)],
                    view.Room(Quests, Tile), view.Room(Shop, Tile), view.Room(Ranking, Tile))),
            Rail(view),
            view.Room(LeaveParty, Place.BottomCentre(144, 128).Inset(-BesidePlay, Theme.EndMargin)),
            MatchControlWidget.Layout(Place.BottomCentre(460, 150).Inset(0, Theme.EndMargin)).As(out view.MatchControl),
            Panels.Stage("Front").Holding(view.Room(PartyFront, Place.Fill)),
            view.Room(QuickChat, Place.BottomCentre(144, 128).Inset(BesidePlay, Theme.EndMargin)));
    }

    static Node Standing(MainMenuView view) => new("Standing") {
        Panels.Row("Player", Place.At(Theme.SideMargin, Theme.EndMargin, Place.Hug, 96)).With(new Arrival(up: 80)).Holding(
            UserProfileWidget.Layout(Place.Item(Place.Hug, 96))
                .As(out view.Profile)
                .Holding(view.Room(Profile, Place.Fill.OutsideLayout())),
            view.Room(TrophyRoad, Place.Item(380, 96))),
        Panels.Row("Hero", Place.At(Theme.SideMargin, 152, Place.Hug, 96), align: Align.TopLeft).Holding(
            HeroChip().As(out view.HeroProgress),
            view.Room(HeroQuests, Square)),
    };

    static Node HeroChip()
    {
        var chip = new HeroProgressWidget();
        var line = Place.Item(Place.Hug, 40);
        return Panels.Glass("HeroProgress", Place.Item(Place.Hug, 56), gap: 10, padding: 16).With(chip).Holding(
            Labels.Blank("Level", Theme.Small, line).Rich().As(out chip.Level),
            Pictures.Icon(null, 40).As(out chip.RankIcon),
            Labels.Blank("League", Theme.Small, line).As(out chip.RankName),
            Pictures.Icon("currency_trophy", 26),
            Labels.Blank("Trophies", Theme.Small, line).As(out chip.Trophies));
    }

    static Node Purse(MainMenuView view) =>
        new Node("Purse", Place.Within(new Edges(0, 0, 116, 0))) { Prices.TopBar(eResource.MONEY, eResource.GEMS) }.As(out view.Currencies);

    static Node Rail(MainMenuView view) =>
        Panels.Column("Rail", Place.TopRight(96, Place.Hug).Inset(Theme.SideMargin, Theme.EndMargin), gap: 0)
            .With(new Image(Theme.Glass))
            .Holding(view.Room(Settings, Square), view.Room(Friends, Square), view.Room(Chat, Square), view.Room(News, Square))
            .As(out view.Rail);

    static Node Corner(Place place, Align side, Node[] panels, params ReadOnlySpan<Node> tiles) =>
        Panels.Column("Corner", place.Inset(Theme.SideMargin, Theme.EndMargin), gap: 20)
            .Holding(panels)
            .Holding(Panels.Row("Tiles", Place.Item(CornerWidth, 128), align: side).Holding(tiles));
}
