namespace Gorvash.Menus;

static class EloRangeSummaryLayout
{
    static readonly Place PanelPlace = Place.At(880, 136, 912, 712);

    public static Node Build()
    {
        var view = new EloRangeSummaryMenuView();
        return Frames.Bare(view,
            Backdrops.Violet(),
            Panels.Stage("Stage").Holding(
                AfterMatchPieces.Hero(out view.Hero),
                Trophies(view).As(out view.EloSummary),
                Party().As(out view.PartyInfo),
                Buttons.Big("Continue", "UI_CONTINUE", Theme.Gold, AfterMatchPieces.MainButton, Theme.Big).As(out view.ContinueButton)));
    }

    static Node Trophies(EloRangeSummaryMenuView view) => Panels.Plate("Trophies", Theme.Panel, PanelPlace).Risen(0).Holding(
        Plate(view.Plate = new EloRangePlateWidget()),
        Bars.Trough("Way", Theme.WideBar, Place.TopCentre(752, Theme.WideBar.Height).Inset(0, 416))
            .Holding(Bars.Filling("Filling", Theme.WideBar, Theme.Coins).As(out view.Bar)),
        Labels.Blank("Amount", Theme.Number, Place.TopCentre(400, 48).Inset(0, 412)).As(out view.Amount),
        Panels.Row("Gain", Place.TopCentre(Place.Hug, 144).Inset(0, 508), Theme.GapBetweenGroups).Holding(
            Pictures.Icon("currency_trophy", 104),
            Labels.Blank("Obtained", Theme.Result, Place.Item(Place.Hug, 144)).As(out view.Obtained),
            Panels.Glass("Underdog", Place.Item(Place.Hug, 72)).As(out view.Underdog).Holding(
                Pictures.Icon("icon_underdog", 38),
                Labels.Plain("UI_UNDERDOG", Theme.Label, Place.Item(Place.Hug, 48)),
                Labels.Blank("Bonus", Theme.Number, Place.Item(Place.Hug, 48), colour: Theme.Gain).As(out view.UnderdogBonus))));

    static Node Plate(EloRangePlateWidget plate) => new("League", Place.Top(400)) {
        plate,
        Pictures.Named(null, Place.Centre(300, 300).Moved(0, 28)).As(out plate.Badge),
        Labels.Blank("Name", Theme.Big, Place.BottomCentre(800, 80)).As(out plate.Name),
        Labels.Plain("UI_SUMMARY_PROMOTED", Theme.Title, Place.TopCentre(800, 96).Moved(0, 104), colour: Theme.Coins)
            .With(new Arrival(scale: .2f))
            .As(out plate.Promotion),
    };

    static Node Party() => Panels.Plate("Party", Theme.Panel, PanelPlace).Risen(0).Holding(
        Pictures.Named("icon_friends", Place.TopCentre(260, 260).Inset(0, 88)),
        Labels.Plain("UI_SUMMARY_PARTY_TITLE", Theme.Big, Place.TopCentre(800, 80).Inset(0, 384)),
        Labels.Sentence("Why", Place.TopCentre(720, 128).Inset(0, 488), style: Theme.Message, key: "UI_SUMMARY_PARTY"));
}
