/*
 * Lists the open groups, each with its available quests below a heading. A refresh gives all views
 * back to their pools and builds the list anew, so views hold nothing that must outlast it. A
 * click goes from the row's view up to the menu, which finds the group and hands the claim to the
 * quest system.
 */
namespace Gorvash.Shell;

/// <summary>The quests that the client counts, below a heading for each group that is open.</summary>
sealed class QuestsMenu : ShellMenu
{
    public const string Heading = "GROUP", Row = "QUEST";

    [Inject] readonly QuestsSystem _quests = null!;
    [Inject] readonly IWarehouse<QuestGroup> _groups = null!;

    [Assigned] internal PooledByTypeController Views = null!;
    [Assigned] internal Node List = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    public void Claim(Quest quest)
    {
        // Throws if no group holds the quest, which can't be so for a row just built from a group.
        var group = _groups.First(group => group.Quests.ContainsKey(quest.Id));
        _quests.Claim(group, quest, onFail: call => Warning.Show(Texts.Explain(call.ErrorCode)));
        // Frees the clicked row too, so the quest comes as an argument and isn't read from the
        // view.
        Refresh();
    }

    protected override void InitializeInternal() => Views.Initialize();

    protected override void DisposeInternal() => Views.Dispose();

    protected override void Refresh()
    {
        // Must come first, or the old rows would stay in the list beside the new ones.
        Views.FreeAll();
        foreach (var group in _groups.Where(_quests.IsGroupAvailable))
        {
            Add(Heading, group);
            foreach (var quest in group.Quests.Values.Where(quest => _quests.IsQuestAvailable(group, quest))) Add(Row, quest);
        }
    }

    /// <summary>
    /// Only the two names above may be passed, since an unknown one gives null. Leaving the pool's
    /// inactive node is what brings the view into sight.
    /// </summary>
    void Add(string type, IModel model) => Views.Show(type, model)!.Node.SetParent(List);
}

sealed class QuestGroupView : View<QuestGroup>
{
    [Inject] readonly Texts _texts = null!;
    [Inject] readonly ITimeProvider _time = null!;

    [Assigned] internal Label TimeLabel = null!;

    protected override void Show(QuestGroup? group)
    {
        // Never below 0: with a refresh at 5000 and the time at 4400, 600 are left, and at 5100
        // none. Without a group it is 0 as well.
        var left = Math.Max(0, (group?.RefreshTime ?? 0) - _time.Time);
        TimeLabel.Text = _texts.Get("SHELL_QUESTS_LEFT", left.ToLongReadableTime(_texts, maxTimeUnits: 2));
    }
}

sealed class QuestView : View<Quest>
{
    [Inject] readonly Texts _texts = null!;
    [Inject] readonly QuestGoals _goals = null!;
    [Inject] readonly QuestsSystem _quests = null!;

    [Assigned] internal Label GoalLabel = null!, ProgressLabel = null!, RewardLabel = null!;
    [Assigned] internal BarFilling Bar = null!;
    [Assigned] internal ButtonBase ClaimButton = null!;

    protected override void OnCreated()
    {
        ClaimButton.Initialize();
        // Subscribed once for the view's life, while the quest is looked up at each click, so
        // reuse needs no new handler.
        ClaimButton.onClick += () => Node.GetInParents<QuestsMenu>()!.Claim(Model!);
    }

    protected override void Show(Quest? quest)
    {
        // Without a quest the labels keep what they showed last.
        if (quest is null) return;

        var target = quest.GetTargetValue(0);
        // Measured afresh at each showing, and not taken from the progress in the quest's record.
        var progress =
            _goals.GetCurrentProgress(quest.GetCheckType(0), quest.GetContext(0), quest.GetParameter(0), quest.GetInitialValue(0));
        var rewards = Enumerable.Range(0, quest.RewardsCount)
            .Select(index => $"{quest.GetResourceRewardAmount(index)} {_texts.Get($"SHELL_COST_{quest.GetResourceRewardId(index)}")}");

        Node.Name = quest.Template.id;
        GoalLabel.Text = _texts.Get(quest.DefinitionKey, target);
        // Progress past the target is cut off, so 7 of 5 reads 5/5. The cast in the next step
        // keeps the fraction: 3 of 5 gives 0.6, where whole numbers would give 0.
        ProgressLabel.Text = $"{Math.Clamp(progress, 0, target)}/{target}";
        Bar.Value = Math.Clamp((float)progress / target, 0, 1);
        RewardLabel.Text = rewards.ToReadableString(", ");
        ClaimButton.Interactable = _quests.CheckQuestCompletion(quest);
    }
}
