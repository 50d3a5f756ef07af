namespace Gorvash.Menus;

/// One stop of the road: its prize, or on request what that is good for, and the trophies that it takes.
sealed class EloRewardWidget(Action<string> claim) : PooledWidget<EloRewardUIModel>
{
    const float ClaimedAlpha = .45f, ClaimRoom = 112;

    [Assigned] internal PrizeTypeWidget Prize = null!;
    [Assigned] internal CanvasGroup Picture = null!;
    [Assigned] internal GorvashButton ClaimButton = null!, InfoButton = null!;
    [Assigned] internal Node Glow = null!, ClaimedMark = null!, NextGoal = null!, Info = null!;
    [Assigned] internal Label Name = null!, Description = null!, Required = null!;
    [Assigned] internal Image Post = null!;

    public override void RefreshData()
    {
        var waits = Model is { IsAvailable: true, IsClaimed: false };
        Prize.SetData(Model.Prize);
        Prize.Node.Rect.MoveTo(Place.Within(new Edges(0, 0, 0, waits ? ClaimRoom : 0)));
        Picture.Alpha = Model.IsClaimed ? ClaimedAlpha : 1;
        Glow.Active = ClaimButton.Node.Active = waits;
        ClaimedMark.Active = Model.IsClaimed;
        NextGoal.Active = Model.IsNextGoal;

        Name.Text = Model.Name;
        Description.Text = Model.Description;
        ShowInfo(false);

        Required.Text = Model.RequiredTrophies.ToDotSeparated();
        Required.Colour = Model.IsAvailable ? Theme.Coins : Theme.Secondary;
        Post.Colour = Model.IsAvailable ? Theme.Coins : Theme.Night;
    }

    protected override void SubscribeToEventsInternal()
    {
        On(ClaimButton, () => claim(Model.EloRewardID));
        On(InfoButton, () => ShowInfo(!Info.Active));
    }

    void ShowInfo(bool isShown)
    {
        Info.Active = isShown;
        Prize.Node.Active = !isShown;
    }
}
