namespace Gorvash.Menus;

/// <summary>A row with a reward for having friends. It has a button to claim the reward, or says how many friends that takes.</summary>
sealed class FriendsRewardWidget(Action<string> claim) : FriendsRowWidget<FriendsRewardUIModel>
{
    public const float Height = 132;

    [Assigned] internal Image Plate = null!;
    [Assigned] internal PrizeTypeWidget Prize = null!;
    [Assigned] internal Label MilestoneAmount = null!, MilestoneDesc = null!;
    [Assigned] internal GorvashButton ClaimButton = null!;

    public static Node Layout(Action<string> claim)
    {
        var row = new FriendsRewardWidget(claim);
        var aboveTheLip = new Node("Top", Place.Within(new Edges(0, 0, 0, Theme.PanelLip)));
        return Panels.Plate("Reward", Theme.Berry, Place.Fill).As(out row.Plate).With(row).Holding(aboveTheLip.Holding(
            PrizeTypeWidget.Beside(Place.Left(340, 106).Inset(12, 0), pictureWidth: 132).As(out row.Prize),
            Panels.Row("Milestone", Place.Left(280, 56).Inset(352, 0), gap: 8, Align.Left).Holding(
                Pictures.Icon("icon_friends", 44),
                Labels.Blank("Amount", Theme.Number, Place.Item(Place.Hug, 56)).As(out row.MilestoneAmount)),
            Labels.Sentence("Goal", Place.Right(440, 56).Inset(32, 0), Align.Right).As(out row.MilestoneDesc),
            Buttons.Text("Claim", "UI_FRIENDS_CLAIM", Theme.Mint, Place.Right(236, 96).Inset(16, 0), style: Theme.Head)
                .As(out row.ClaimButton)));
    }

    public override void RefreshData()
    {
        var isOne = Row.MilestoneAmount == 1;
        Plate.Sprite = Row.IsFarOff ? Theme.Deep : Theme.Berry;
        Prize.SetData(Row.PrizeTypeModel);
        MilestoneAmount.Text = Texts.Get(isOne ? "UI_FRIENDS_ONE" : "UI_FRIENDS_MANY", MoneyUtils.ToReadableMoney(Row.MilestoneAmount));
        MilestoneDesc.Text = Texts.Get(isOne ? "UI_GET_FRIEND" : "UI_GET_FRIENDS_FORMAT", Row.MilestoneAmount);
        ClaimButton.Node.Active = Row.State == eFriendsRewardState.CLAIMABLE;
        MilestoneDesc.Node.Active = !ClaimButton.Node.Active;
    }

    protected override void SubscribeToEventsInternal() => On(ClaimButton, () => claim(Row.Id));
}
