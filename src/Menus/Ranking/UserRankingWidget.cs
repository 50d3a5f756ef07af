namespace Gorvash.Menus;

/// <summary>One player's row of a ranking.</summary>
sealed class UserRankingWidget(Action<UserRankingWidget> pressed) : PooledWidget<UserRankingUIModel>
{
    const int LastNumberedPosition = 999;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Image Medal = null!;
    [Assigned] internal IconWidget Badge = null!;
    [Assigned] internal TextConditionalGradient UserName = null!;
    [Assigned] internal Label Position = null!, Trophies = null!;
    [Assigned] internal Node OwnMark = null!;

    public static Node Layout(string name, Place place, Action<UserRankingWidget> pressed)
    {
        var row = new UserRankingWidget(pressed);
        var line = Panels.Row("Line", Place.Within(new Edges(24, 0)), gap: 20).Holding(
            Panels.Plate("Medal", Theme.Disc(28), Place.Item(92, 56)).As(out row.Medal)
                .Holding(Labels.Blank("Position", Theme.Number, Place.Within(new Edges(6, 0))).As(out row.Position)),
            Pictures.Icon(null, 68).As(out row.Badge),
            Labels.PlayerName(Theme.Number, Place.Item(0, 52).Flexible(), Align.Left).As(out row.UserName),
            Panels.Tag("UI_RANKING_YOU", Theme.Gain, Place.Item(Place.Hug, 40)).As(out row.OwnMark),
            Panels.Row("Trophies", Place.Item(196, 52), gap: 8, Align.Left).Holding(
                Pictures.Icon("currency_trophy", 40),
                Labels.Blank("Amount", Theme.Number, Place.Item(140, 52), Align.Left).As(out row.Trophies)));

        return new Node("Row", place) { row, Buttons.Card(name, Theme.Panel, Place.Fill, line).As(out row.Button) };
    }

    public override void RefreshData()
    {
        var position = Model.RankingPosition;
        Button.Face = Model.IsMyUser ? Theme.Chosen : position % 2 == 1 ? Theme.Panel : Theme.Deep;
        OwnMark.Active = Model.IsMyUser;

        Medal.Colour = position is >= 1 and <= 3 ? GorvashRankingUISettings.GetRankingPositionUISettings(position).Colour : Theme.Night;
        Position.Text = position is >= 1 and <= LastNumberedPosition ? $"{position}" : "-";
        Badge.Load(Model.Badge);
        UserName.SetGradient(Model.UserName, Model.HasSeasonPass);
        Trophies.Text = Model.RankingElo.ToDotSeparated();
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => pressed(this));
}
