namespace Gorvash.Menus;

/// <summary>`LevelUpCost` is null if the hero is at the highest level.</summary>
sealed record HeroSelectionCardUIModel(
    string HeroName, string SkinId, bool IsUnlocked, HeroProgressUIModel ProgressModel, IReadOnlyList<IResourceUIModel>? LevelUpCost)
{
    public string Id => ProgressModel.Id;
    public HeroLockState? HeroLockState { get; init; }
    public bool IsNew { get; init; }
    public bool HasQuest { get; init; }
    public bool IsSelected { get; init; }
    public bool CanImprove { get; init; }

    public int PriceIn(eResource resource) => LevelUpCost?.Where(part => part.Resource == resource).Sum(part => part.Amount) ?? 0;
}

/// <summary>A hero's card: large, with the next level's price, if the player has the hero; otherwise small, with how to get it.</summary>
sealed class HeroSelectionCardWidget(Action<string> clicked, Action<string> improve) : PooledWidget<HeroSelectionCardUIModel>
{
    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;
    [Inject] readonly ResourcesUIService _resources = null!;
    [Inject] readonly TargetableService _targets = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Node Own = null!, Locked = null!, NewAlert = null!;

    [Assigned] internal HeroPicture Portrait = null!;
    [Assigned] internal IconWidget Rank = null!;
    [Assigned] internal Label Name = null!, Trophies = null!, Level = null!, ImproveWord = null!;
    [Assigned] internal ProgressBarWidget Tokens = null!;
    [Assigned] internal GorvashButton ImproveButton = null!;
    [Assigned] internal Shortcut ImproveKey = null!;
    [Assigned] internal ResourceWidget ImproveCost = null!;
    [Assigned] internal Node QuestMark = null!, TokensNumbers = null!, MaxLevel = null!;

    [Assigned] internal HeroPicture UnlitPortrait = null!;
    [Assigned] internal Label LockedName = null!, Way = null!, PassLevel = null!;
    [Assigned] internal IconWidget WayIcon = null!;
    [Assigned] internal ProgressBarWidget Essence = null!;
    [Assigned] internal ResourceWidget Shortcut = null!, UnlockCost = null!;

    public override void RefreshData()
    {
        Node.Rect.SizeDelta = Model.IsUnlocked ? HeroSelectionMenuView.OwnCard : HeroSelectionMenuView.LockedCard;
        Button.Node.Name = Model.Id + "_CARD";
        _targets.Reassign(Button.Node.Name, Model.IsUnlocked ? Node : null);
        Button.Face = Model.IsSelected ? Theme.ChosenPanel : Model.IsUnlocked ? Theme.Panel : Theme.Deep;
        NewAlert.Active = Model.IsNew;
        Own.Active = Model.IsUnlocked;
        Locked.Active = !Model.IsUnlocked;
        ImproveButton.Node.Active = Model is { IsUnlocked: true, LevelUpCost: not null };
        if (Model.IsUnlocked) ShowProgress();
        else ShowWay();
    }

    public void PlayUpgradeAnimation()
    {
        _effects.ShowParticleExplosion(UIParticlesEffects.Sparks, Portrait.Node);
        Level.Node.Parent!.TweenScale(1.3f, .14f).Looped(2, LoopMode.Yoyo);
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Button, () => clicked(Model.Id));
        On(ImproveButton, () => improve(Model.Id));
    }

    void ShowProgress()
    {
        Portrait.Show(Model.SkinId);
        Rank.Load(Model.ProgressModel.Rank.Icon);
        Name.Text = Model.HeroName;
        Trophies.Text = Model.ProgressModel.TrophiesAmount.ToDotSeparated();
        Level.Text = $"{Model.ProgressModel.HeroLevel}";
        QuestMark.Active = Model.HasQuest;

        MaxLevel.Active = Model.LevelUpCost is null;
        TokensNumbers.Active = !MaxLevel.Active;
        if (MaxLevel.Active)
        {
            (Tokens.Filling.Value, Tokens.Filling.Colour) = (1, Theme.Coins);
            return;
        }

        var (tokens, coins) = (Model.PriceIn(eResource.POWER_TOKENS), Model.PriceIn(eResource.MONEY));
        Tokens.SetData(new ProgressBarUIModel(Math.Min(_resources.GetResourceAmount(eResource.POWER_TOKENS), tokens), tokens));
        Tokens.Filling.Colour = _resources.HasEnoughResource(eResource.POWER_TOKENS, tokens) ? Theme.Gain : Theme.Tokens;

        ImproveButton.Face = !Model.CanImprove ? Theme.Violet : Model.IsSelected ? Theme.Gold : Theme.Mint;
        ImproveKey.Enabled = ImproveButton.Face == Theme.Gold;
        ImproveWord.Node.Active = Model.CanImprove;
        ImproveCost.SetData(new BasicResourceUIModel(eResource.MONEY, coins));
        ImproveCost.AmountLabel.Colour = _resources.HasEnoughResource(eResource.MONEY, coins) ? Theme.Cream : Theme.Coral;
    }

    void ShowWay()
    {
        UnlitPortrait.Show(Model.SkinId, ToyMood.Unlit);
        LockedName.Text = Model.HeroName;

        var (icon, way) = Model.HeroLockState switch
        {
            null => ("icon_lock", "UI_HERO_LOCKED"),
            { GorvashPassIndex: not null } => ("icon_moon", "UI_HEROE_UNLOCKED_GORVASH_PASS"),
            _ => ("currency_essence", "UI_HEROE_UNLOCKED_HERO_ROAD"),
        };
        WayIcon.Load(icon);
        Way.Text = _texts.Get(way);

        PassLevel.Node.Active = Model.HeroLockState?.GorvashPassIndex is not null;
        PassLevel.Text = _texts.Get("UI_LEVEL_FORMAT", $"{Model.HeroLockState?.GorvashPassIndex:00}");

        // The next hero on the road has a progress bar, and its price in gems beside that. The others only have the price.
        var gems = Model.HeroLockState?.HeroRoadUnlockCost is { Resource: eResource.GEMS } cost ? cost : null;
        Essence.Node.Active = Model.HeroLockState?.HeroRoadProgressBarModel is not null;
        if (Model.HeroLockState?.HeroRoadProgressBarModel is { } progress) Essence.SetData(progress);
        Shortcut.Node.Active = Essence.Node.Active && gems is not null;
        UnlockCost.Node.Active = !Essence.Node.Active && gems is not null;
        if (gems is not null) (Essence.Node.Active ? Shortcut : UnlockCost).SetData(gems);
    }
}
