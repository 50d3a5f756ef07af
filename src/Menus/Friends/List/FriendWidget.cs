using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>A friend's face, name, presence and trophies, in a row of any width from 800.</summary>
sealed class FriendWidget(Action<FriendWidget>? clicked) : FriendsRowWidget<FriendUIModel>
{
    public const float Height = 96;

    static readonly Colour Asleep = Colour.Rgb(0xB9B9C4);

    [Assigned] internal GorvashButton RowButton = null!;
    [Assigned] internal IconWidget Face = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Node OnlineContent = null!;
    [Assigned] internal Image StateCircle = null!;
    [Assigned] internal Label State = null!, Elo = null!;

    /// <summary>Builds the row. Without `clicked`, it can't be pressed.</summary>
    public static Node Layout(Place place, Action<FriendWidget>? clicked = null)
    {
        var row = new FriendWidget(clicked);
        return new Node("Friend", place) { row }.Holding(Buttons.Card("FriendRow", Theme.Panel, Place.Fill,
            FacePicture().As(out row.Face),
            NameLabel().As(out row.Name),
            Panels.Row("Presence", Place.Left(240, 48).Inset(360, 0), gap: 12, Align.Left).As(out row.OnlineContent).Holding(
                Panels.Plate("Circle", Theme.Disc(8), Place.Item(16, 16)).As(out row.StateCircle),
                Labels.Blank("State", Theme.Label, Place.Item(Place.Hug, 48)).As(out row.State)),
            Trophies(Place.Right(150, 48).Inset(16, 0), out row.Elo)).As(out row.RowButton));
    }

    public static Node FacePicture(string? face = null) => Pictures.Named(face, Place.Left(78, 78).Inset(25, 0));

    public static Node NameLabel() => Labels.PlayerName(Theme.Number, Place.Left(224, 56).Inset(124, 0), Align.Left);

    public static Node Trophies(Place place, out Label amount) => Panels.Row("Trophies", place, gap: 8, Align.Left).Holding(
        Pictures.Icon("currency_trophy", 38),
        Labels.Blank("Amount", Theme.Number, Place.Item(0, 48).Flexible(), Align.Left).As(out amount));

    public override void RefreshData()
    {
        RowButton.Face = Row.IsDeep ? Theme.Deep : Theme.Panel;
        RowButton.Interactable = clicked is not null;
        Face.Load(GorvashRankingUISettings.GetRankingPositionUISettings(Row.Index).Face);
        Face.Image.Colour = Row.IsOnline ? Colour.White : Asleep;
        Name.SetGradient(Row.FriendName, Row.HasSeasonPass);
        Elo.Text = Row.Elo.ToDotSeparated();
        Elo.Colour = Row.IsOnline ? Theme.Cream : Theme.Secondary;
        Name.Label.Colour = Row.HasSeasonPass ? Theme.Cream : Elo.Colour;

        OnlineContent.Active = Row.IsOnline;
        State.Colour = StateCircle.Colour = Row.State == eFriendState.IN_PARTY ? Theme.Sky : Theme.Gain;
        State.Text = Texts.Get(Row.State switch
        {
            eFriendState.IN_PARTY => "UI_IN_PARTY",
            eFriendState.PLAYING => "UI_IN_GAME",
            _ => "UI_ONLINE",
        });
    }

    protected override void SubscribeToEventsInternal() => On(RowButton, () => clicked?.Invoke(this));
}
