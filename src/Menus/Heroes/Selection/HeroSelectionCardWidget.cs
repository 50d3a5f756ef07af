namespace Gorvash.Menus;

/// Without a cost, the hero is at its last level.
sealed record HeroSelectionCardUIModel(
    string HeroName, string SkinId, bool IsUnlocked, HeroProgressUIModel Progress, IReadOnlyList<IResourceUIModel>? LevelUpCost)
{
    public string Id => Progress.Id;
    public HeroUnlockUIModel? Unlock { get; init; }
    public bool IsNew { get; init; }
    public bool HasQuest { get; init; }
    public bool IsSelected { get; init; }
    public bool CanImprove { get; init; }
}

sealed class HeroSelectionCardWidget(Action<string> clicked) : PooledWidget<HeroSelectionCardUIModel>
{
    [Inject] readonly ResourcesUIService _resources = null!;
    [Inject] readonly TargetableService _targets = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal HeroPicture Portrait = null!;
    [Assigned] internal IconWidget Rank = null!;
    [Assigned] internal Label Name = null!, Trophies = null!, Level = null!;
    [Assigned] internal Image CostPlate = null!;
    [Assigned] internal ResourcesPool Cost = null!;
    [Assigned] internal HeroLockWidget Lock = null!;
    [Assigned] internal ResourceWidget UnlockCost = null!;
    [Assigned] internal Node Unlocked = null!, Locked = null!, MaxLevel = null!, NewAlert = null!, QuestMark = null!, Shortcut = null!;

    public override void RefreshData()
    {
        Button.Node.Name = Model.Id + "_CARD";
        _targets.Reassign(Button.Node.Name, Model.IsUnlocked ? Node : null);
        Button.Face = Model.IsSelected ? Theme.Chosen : Model.IsUnlocked ? Theme.Panel : Theme.Deep;
        Portrait.Show(Model.SkinId, Model.IsUnlocked ? ToyMood.Idle : ToyMood.Unlit);
        Name.Text = Model.HeroName;
        NewAlert.Active = Model.IsNew;
        QuestMark.Active = Model.HasQuest;
        Unlocked.Active = Model.IsUnlocked;
        Locked.Active = !Model.IsUnlocked;
        Lock.SetData(Model.Unlock);
        Shortcut.Active = Model.Unlock?.Cost is { Resource: eResource.GEMS };
        if (Model.Unlock?.Cost is { } cost) UnlockCost.SetData(cost);

        Rank.Load(Model.Progress.Rank.Icon);
        Trophies.Text = Model.Progress.TrophiesAmount.ToDotSeparated();
        Level.Text = $"{Model.Progress.HeroLevel}";
        MaxLevel.Active = Model.LevelUpCost is null;
        CostPlate.Sprite = Model.CanImprove ? Theme.Mint : Theme.Well;
        Cost.Show(Model.LevelUpCost ?? []);
        foreach (var part in Cost.Widgets)
            part.AmountLabel.Colour = _resources.HasEnoughResource(part.Model.Resource, part.Model.Amount) ? Theme.Cream : Theme.Coral;
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => clicked(Model.Id));
}
