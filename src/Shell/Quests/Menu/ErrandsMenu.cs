/*
 * Shows the errands of one group, with their progress and a button to claim each. The menu makes a
 * `QuestSystem` and is itself the listener that hears of completions. Each refresh takes over the
 * server's records, measures progress, saves it and then fills the rows. A row passes its click up
 * to the menu, which claims through the system; news of a paid quest comes separately, over the
 * message bus.
 */
using R3;

namespace Gorvash.Shell;

/// <summary>
/// Shows quests that the client counts, run by the library that the game's season also uses.
/// The values from which they count are kept while the game runs.
/// </summary>
sealed class ErrandsMenu : ShellMenu, IQuestEventListener
{
    const string GroupId = "TOWN_ERRANDS";

    [Inject] readonly IGameStaticModel _game = null!;
    [Inject] readonly IGameDynamicModel _records = null!;
    [Inject] readonly CallFactory _calls = null!;
    [Inject] readonly UserController _user = null!;
    [Inject] readonly IQuestPersistentService _kept = null!;
    [Inject] readonly IMessageBus _bus = null!;

    [Assigned] internal BatchedWidgetsPool<ErrandWidget, QuestController> Rows = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    QuestSystem _quests = null!;

    /// <summary>
    /// The group is surely held here, since rows are shown only once it has been found. No quest in
    /// the answer means that the claim failed.
    /// </summary>
    public void Claim(QuestController errand) => _quests.GetQuestGroup(GroupId)!.ClaimWithRewards(errand.Id, (claimed, _) =>
    {
        if (claimed is null) Warning.Show(Texts.Get("SHELL_FAILED"));
    });

    public void OnQuestGoalCompleted(QuestController quest, int goal) => Log.Info($"Goal {goal} of {quest.Id} is reached.");

    public void OnQuestComplete(QuestController quest) => Warning.Show(Texts.Get("SHELL_ERRAND_DONE"));

    protected override void InitializeInternal()
    {
        // Keyed by the goal's check. The goal's parameter goes to the checker, here as the
        // resource to count.
        var checkers = new Dictionary<string, GoalChecker> { ["CHECK_RESOURCE_AMOUNT"] = _user.GetResourceAmount };
        _quests = new QuestSystem(_game, _records, _calls, new QuestPorts(checkers, _kept, this));
        _quests.Initialize([GroupId]);
    }

    protected override void SubscribeToEventsInternal()
    {
        _bus.Subscribe<QuestPaidEvent>(OnPaid);
        // The same method must be given to both calls, or the bus would go on calling a menu that
        // is gone.
        Keep(Disposable.Create(() => _bus.UnSubscribe<QuestPaidEvent>(OnPaid)));
    }

    protected override void Refresh()
    {
        // The order matters: new records must be in before they are measured, and measured before
        // they are saved.
        _quests.SetActiveQuestGroups([GroupId]);
        _quests.RefreshById(GroupId);
        _quests.Save();
        // The group is missing if the player's records don't have it. Rows follow the server's
        // order; a quest that is still held but no longer listed is left out, as is a listed one
        // that couldn't be created.
        if (_quests.GetQuestGroup(GroupId) is { } errands)
            Rows.Show(errands.QuestsOrder.Select(id => errands.Quests.GetValueOrDefault(id)).OfType<QuestController>());
    }

    protected override void DisposeInternal() => _quests.Dispose();

    void OnPaid(QuestPaidEvent paid) => Warning.Show(Texts.Get("SHELL_ERRAND_PAID"));
}

sealed class ErrandWidget : PooledWidget<QuestController>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Label Goal = null!, Progress = null!, Reward = null!;
    [Assigned] internal BarFilling Bar = null!;
    [Assigned] internal GorvashButton ClaimButton = null!;

    public override void RefreshData()
    {
        var errand = Model.Definition;
        Node.Name = errand.id;
        // Row 0 throughout: the widget shows an errand's first goal and first reward only.
        Goal.Text = _texts.Get($"{errand.id}_DEFINITION", errand.goal_value.Row(0));
        Progress.Text = Model.Record.VisualProgress.Row(0);
        // Without any progress the bar is empty, and beyond the goal it stays full: 1.5 becomes 1.
        Bar.Value = Math.Clamp(Model.Record.Progress?[0] ?? 0, 0, 1);
        Reward.Text = Model.IsClaimed
            ? _texts.Get("SHELL_TAKEN")
            : $"{errand.reward_amount.Row(0)} {_texts.Get($"SHELL_COST_{errand.reward_resource.Row(0)}")}";
        ClaimButton.Interactable = Model is { IsCompleted: true, IsClaimed: false };
    }

    /// <summary>
    /// The model is read at the click, so a reused row claims the errand that it shows now. The row
    /// must sit below the menu by then.
    /// </summary>
    protected override void SubscribeToEventsInternal() => On(ClaimButton, () => Node.GetInParents<ErrandsMenu>()!.Claim(Model));
}
