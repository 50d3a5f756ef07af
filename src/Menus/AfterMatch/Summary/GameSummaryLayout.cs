namespace Gorvash.Menus;

static class GameSummaryLayout
{
    const float PanelsTop = 40;

    static readonly Place SideButton = Place.At(1068, 904, 320, 136);

    public static Node Build()
    {
        var view = new GameSummaryMenuView();
        return Frames.Bare(view,
            Backdrops.Violet(),
            Panels.Stage("Stage").Holding(
                AfterMatchPieces.Hero(out view.Hero),
                new Node("Confetti", Place.At(0, 120, 790, 680)) { new Confetti(36) }.As(out view.Confetti),
                Labels.Blank("Position", Theme.Result, Place.At(48, 28, 688, 144)).With(new Arrival(scale: .5f)).As(out view.Position),
                Panels.Row("Carried", Place.At(48, 944, 688, 96)).Holding(
                    Panels.Glass("Relics", Place.Item(Place.Hug, 96)).As(out view.RelicsStrip)
                        .Holding(RelicsWidgetBase.Layout(Place.Item(Place.Hug, 72), slotSize: 72).As(out view.Relics))),
                Trophies(view).Risen(0),
                Points(view).Risen(1),
                GameSummaryQuestGroupWidget.Layout(Place.At(800, 368, 1072, 504)).As(out view.Quests).Risen(2),
                Buttons.Text("Leave", "UI_SUMMARY_LEAVE", Theme.Violet, SideButton, style: Theme.Big).As(out view.CloseButton),
                Buttons.Big("PlayAgain", "UI_SUMMARY_PLAY_AGAIN", Theme.Gold, AfterMatchPieces.MainButton)
                    .As(out view.PlayAgainButton),
                Buttons.Text("PlayAgain", "UI_SUMMARY_PLAY_AGAIN", Theme.Violet, SideButton, style: Theme.Big)
                    .As(out view.PlayAnywayButton),
                Buttons.Big("Leave", "UI_SUMMARY_TO_TUTORIAL", Theme.Gold, AfterMatchPieces.MainButton)
                    .As(out view.ToTutorialButton),
                Buttons.Big("Leave", "UI_SUMMARY_LEAVE", Theme.Gold, AfterMatchPieces.MainButton)
                    .As(out view.LeaveAloneButton),
                PartyInvitationWidget.Layout(Place.At(48, 776, 704, 152)).As(out view.Invitation)));
    }

    static Node Trophies(GameSummaryMenuView view) => Panels.Plate("Trophies", Theme.Panel, Place.At(800, PanelsTop, 584, 304)).Holding(
        Pictures.Named("currency_trophy", Place.At(28, 26, 96, 96)),
        Labels.Blank("Cups", Theme.Title, Place.At(132, 24, 200, 96), Align.Left).As(out view.Cups),
        Panels.Chip("icon_underdog", Labels.Plain("UI_UNDERDOG", Theme.Label, Place.Item(Place.Hug, 48)),
            Place.TopRight(Place.Hug, 64).Inset(24, 40)).As(out view.Underdog),
        Panels.Chip("icon_friends", Labels.Plain("UI_SUMMARY_PARTY_TITLE", Theme.Label, Place.Item(Place.Hug, 48)),
            Place.TopRight(Place.Hug, 64).Inset(24, 40)).As(out view.Friendly),
        HeroProgressWidget.Layout(Place.At(24, 140, 536, 136)).As(out view.Progress));

    static Node Points(GameSummaryMenuView view) => Panels.Plate("Points", Theme.Panel, Place.At(1408, PanelsTop, 464, 304)).Holding(
        Pictures.Named("icon_moon", Place.At(28, 26, 96, 96)),
        Labels.Blank("Total", Theme.Title, Place.At(128, 24, 172, 96), Align.Left, Theme.Sky).As(out view.Total),
        Labels.Sentence("Kind", Place.TopRight(128, 84).Inset(28, 32), Align.Right, key: "UI_SUMMARY_SEASON_POINTS"),
        Panels.Column("Rewards", Place.At(24, 140, 416, 140), gap: 8).Holding(
            Reward("UI_SUMMARY_FOR_PLACE", out view.ForPosition).As(out view.PositionRow),
            Labels.Sentence("WhyNone", Place.Item(400, 72), Align.Left).As(out view.WhyNoReward),
            Reward("UI_SUMMARY_FOR_LEAGUE", out view.ForRank).As(out view.RankRow)));

    static Node Reward(string key, out Label amount) => Panels.Plate(key, Theme.Well, Place.Item(416, 62)).Holding(
        Labels.Plain(key, Theme.Label, Place.Left(240, 48).Inset(24, 0), Align.Left, Theme.Secondary),
        Pictures.Named("icon_moon", Place.Right(40, 40).Inset(100, 0)),
        Labels.Blank("Amount", Theme.Number, Place.Right(76, 48).Inset(20, 0), Align.Right).As(out amount));
}
