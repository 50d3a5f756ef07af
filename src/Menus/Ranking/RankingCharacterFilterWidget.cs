namespace Gorvash.Menus;

/// <summary>A button that chooses one hero's ranking.</summary>
sealed class RankingCharacterFilterWidget(Action<string> choose) : PooledWidget<RankingCharacterFilterUIModel>
{
    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal HeroPicture Portrait = null!;

    public bool IsSelected { set => Button.Face = value ? Theme.Chosen : Theme.Deep; }

    public static Node Layout(Action<string> choose)
    {
        var filter = new RankingCharacterFilterWidget(choose);
        return new Node("Filter") {
            filter,
            Buttons.Card("Hero", Theme.Deep, Place.Fill, Portraits.Face(Place.Within(10)).As(out filter.Portrait)).As(out filter.Button),
        };
    }

    public override void RefreshData()
    {
        Button.Node.Name = Model.CharacterId;
        Portrait.Show(Model.CharacterId);
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => choose(Model.CharacterId));
}
