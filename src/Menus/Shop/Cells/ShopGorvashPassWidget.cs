namespace Gorvash.Menus;

/// <summary>The premium pass. `CarouselHeroModels` holds the skin ids of the season's heroes and skins.</summary>
sealed record ShopGorvashPassUIModel(int Cost, IReadOnlyList<string> CarouselHeroModels);

/// <summary>The banner of the premium pass. The season's heroes take turns on the podium, from the last to the first.</summary>
sealed class ShopGorvashPassWidget : PooledWidget<ShopGorvashPassUIModel>
{
    const float TurnSeconds = 3, FadeSeconds = .2f;

    [Inject] readonly ResourcesUIService _resources = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Image PriceTag = null!;
    [Assigned] internal ResourceWidget Cost = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal CanvasGroup Carousel = null!;
    [Assigned] internal Node Treasure = null!;

    float _seconds;

    public override void RefreshData()
    {
        Cost.SetData(new BasicResourceUIModel(eResource.GEMS, Model.Cost));
        Carousel.Node.Active = Model.CarouselHeroModels.Count > 0;
        Treasure.Active = !Carousel.Node.Active;

        _seconds = FadeSeconds;
        TickInternal(0);

        // The banner is drawn before its first update.
        OnUpdate();
    }

    /// <summary>Checks the price all the time, since the player's balance can change at any moment.</summary>
    protected override void OnUpdate()
    {
        if (Model is null) return;

        var canPay = _resources.HasEnoughResource(eResource.GEMS, Model.Cost);
        PriceTag.Sprite = canPay ? Theme.Gold : Theme.Violet;
        Cost.AmountLabel.Colour = canPay ? Theme.Cream : Theme.Coral;
    }

    protected override void TickInternal(float deltaTime)
    {
        if (Model?.CarouselHeroModels is not { Count: > 0 } skins) return;

        _seconds += deltaTime;
        var skinId = skins[^(1 + (int)(_seconds / TurnSeconds) % skins.Count)];
        if (skinId != Hero.SkinId) Hero.ShowRender(skinId);

        var inTurn = _seconds % TurnSeconds;
        Carousel.Alpha = skins.Count == 1 ? 1 : Math.Min(1, Math.Min(inTurn, TurnSeconds - inTurn) / FadeSeconds);
    }

    // Under a popup the widget isn't ticked, so a hero that was fading would stay half transparent.
    protected override void UnSubscribeToEventsInternal() => Carousel.Alpha = 1;
}
