namespace Gorvash.Menus;

/// <summary>
/// One reward of the trophy road: the prize, or its description if the player asks for it, and the number of trophies that it requires.
/// Currencies are shown on a card, heroes and skins on a podium.
/// </summary>
sealed class EloRewardWidget(Action<string> claim) : PooledWidget<EloRewardUIModel>
{
    public const float CardWidth = 312;

    const float PodiumWidth = 432, ClaimedAlpha = .45f, ClaimRoom = 112;

    static readonly Colour Reached = Colour.Rgb(0x6858B8), Unreached = Colour.Rgb(0x5A4AA6), DullCup = Colour.Rgb(0x8C94B8);

    [Assigned] internal PrizeTypeWidget Prize = null!;
    [Assigned] internal CanvasGroup Picture = null!;
    [Assigned] internal HeroPicture Toy = null!;
    [Assigned] internal GorvashButton ClaimButton = null!, InfoButton = null!;
    [Assigned] internal Node Goods = null!, Podium = null!, NamePlate = null!;
    [Assigned] internal Node Glow = null!, ClaimedMark = null!, NextGoal = null!, Info = null!;
    [Assigned] internal Label Name = null!, Description = null!, ToyName = null!, Required = null!;
    [Assigned] internal Image Plate = null!, Post = null!, Pin = null!, Sign = null!, Cup = null!;

    bool Waits => Model is { IsAvailable: true, IsClaimed: false };

    public static float GetWidgetSize(EloRewardUIModel reward) => IsToy(reward) ? PodiumWidth : CardWidth;

    public override void RefreshData()
    {
        Node.Rect.Size = Node.Rect.Size with { X = GetWidgetSize(Model) };
        Podium.Active = IsToy(Model);
        Goods.Active = !Podium.Active;
        if (Podium.Active) ShowToy();
        else ShowGoods();

        ClaimButton.Node.Active = Waits;
        ClaimedMark.Active = Model.IsClaimed;
        NextGoal.Active = Model.IsNextGoal;
        NextGoal.Rect.MoveTo(Podium.Active ? EloRewardsLayout.NextGoalUnderToy : EloRewardsLayout.NextGoalOverCard);
        ShowThreshold();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(ClaimButton, () => claim(Model.EloRewardID));
        On(InfoButton, () => SetInfoVisibility(!Info.Active));
    }

    static bool IsToy(EloRewardUIModel reward) => reward.Prize.IsToy;

    void ShowToy()
    {
        Toy.Show(Model.Prize.PrizeIconName, Waits ? ToyMood.Cheering : ToyMood.Idle);
        ToyName.Text = Model.Prize.Name;
        NamePlate.Active = !Waits;
    }

    void ShowGoods()
    {
        Prize.SetData(Model.Prize);

        // The pictures of heaps have empty margins, so they can be larger than the frame. Claimed prizes get a dark background.
        Prize.Heap.Node.Rect.MoveTo(Place.Between(-.06f, .02f, 1.06f, .98f));
        if (Model.IsClaimed) Prize.Tone.Colour = Theme.Night;
        Prize.Node.Rect.MoveTo(Place.Within(new Edges(0, 0, 0, Waits ? ClaimRoom : 0)));
        Picture.Alpha = Model.IsClaimed ? ClaimedAlpha : 1;
        Plate.Sprite = Waits ? Theme.Chosen : Model.IsClaimed ? Theme.Deep : Theme.Panel;
        Glow.Active = Waits;

        Name.Text = Model.Prize.Name;
        Description.Text = Model.Prize.Description;
        InfoButton.Node.Active = Model.Prize.ResourceModel is not null;
        SetInfoVisibility(false);
    }

    void ShowThreshold()
    {
        var isReached = Model.IsAvailable;
        Required.Text = Model.RequiredTrophies.ToDotSeparated();
        Required.Colour = isReached ? Theme.Coins : Theme.Secondary;
        Sign.Colour = isReached ? Reached : Theme.Night;
        Cup.Colour = isReached ? Colour.White : DullCup;
        Post.Colour = isReached ? Theme.Coins : Unreached;
        Pin.Colour = isReached ? Theme.Cream : Unreached;
    }

    void SetInfoVisibility(bool isShown)
    {
        Info.Active = isShown;
        Prize.Node.Active = !isShown;
    }
}
