/*
 * Runs a QuestSystem against hand-made quest definitions, player records and counters, and checks
 * progress, announcements and group membership. Deal writes a definition, a group entry and a
 * record before Initialize reads them; Count then changes a counter and refreshes the group
 * "daily". The test class is itself the listener, so what the system announces lands in _heard in
 * order. xUnit builds a new instance for each test case, so these fields start afresh.
 */
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client.Tests;

public sealed class QuestSystemTests : IQuestEventListener
{
    readonly GorvashGameStaticModel _game = new();
    readonly GorvashGameDynamicModel _records = new();
    /// <summary>
    /// Both counters begin at 10, which is what a goal with the context QUEST takes as its start:
    /// 12 wins then count as 2.
    /// </summary>
    readonly Dictionary<string, int> _counts = new() { ["wins"] = 10, ["hits"] = 10 };
    readonly List<string> _heard = [];
    readonly QuestSystem _system;

    public QuestSystemTests()
    {
        // COUNT is the one check that has a checker, so the name NO_SUCH leads to a logged error
        // and progress of 0.
        var checkers = new Dictionary<string, GoalChecker> { ["COUNT"] = name => _counts[name] };
        _system = new QuestSystem(_game, _records, calls: null!, new QuestPorts(checkers, new GorvashQuestPersistentService(), this));
    }

    /// <summary>
    /// Looked up anew at each use, because a later Initialize may build other controllers.
    /// </summary>
    QuestController Quest => _system.GetQuestGroup("daily")!.Quests["q"];

    /// <summary>
    /// With 12 wins, GLOBAL shows the bare 12, QUEST subtracts the 10 found at the start (2), and
    /// DEALT subtracts the 5 dealt in GoalStartAmount (7).
    /// </summary>
    [Theory]
    [InlineData("GLOBAL", "COUNT", "12/20", 0)]
    [InlineData("QUEST", "COUNT", "2/20", 0)]
    [InlineData("DEALT", "COUNT", "7/20", 0)]
    [InlineData("GLOBAL", "NO_SUCH", "0/20", 1)]
    public void A_goal_counts_from_where_its_context_says(string context, string check, string shown, int errors)
    {
        using var log = Log.Capture();
        Deal("daily", "q", (check, context, "wins", 20)).GoalStartAmount = [5];
        _system.Initialize();

        Count("wins", 12);

        Assert.Equal((shown, errors), (Quest.Record.VisualProgress![0], log.Errors.Count()));
    }

    [Fact]
    public void Each_goal_and_then_the_quest_are_announced_when_met_and_again_after_a_drop()
    {
        Deal("daily", "q", ("COUNT", "QUEST", "wins", 2), ("COUNT", "GLOBAL", "hits", 11));
        _system.Initialize();

        // Goal 1 is met first, as 11 hits reach its target of 11. Then 12 wins make 12 - 10 = 2
        // for goal 0, which also completes the quest. The 13th win announces nothing more.
        Count("hits", 11);
        Count("wins", 12);
        Count("wins", 13);
        Assert.Equal(["q goal 1", "q goal 0", "q done"], _heard);

        // Progress is not clamped at zero: (9 - 10) / 2 = -0.5. Goal 1 stays met, so the next rise
        // to 12 announces just goal 0 and the quest again.
        Count("wins", 9);
        Assert.Equal((false, -0.5f), (Quest.IsCompleted, Quest.Record.Progress![0]));

        Count("wins", 12);
        Assert.Equal(["q goal 0", "q done"], _heard[3..]);
    }

    [Fact]
    public void Start_amounts_outlast_a_reply_and_once_saved_a_new_start()
    {
        var dealt = Deal("daily", "q", ("COUNT", "QUEST", "wins", 5));
        _system.Initialize();
        _system.Save();

        // The start of 10 must win over this dealt 0, first when the groups are set again and then
        // after a second Initialize: 13 - 10 gives 3/5, where the dealt 0 would give 13/5 and a
        // start taken anew 0/5.
        dealt.GoalStartAmount = [0];
        _system.SetActiveQuestGroups(["daily"]);
        Count("wins", 13);
        _system.Initialize();

        Assert.Equal(["3/5"], Quest.Record.VisualProgress!);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void What_the_server_completes_is_announced_once_if_it_is_news(bool wasCompleted, int times)
    {
        Deal("daily", "q", ("COUNT", "GLOBAL", "wins", 1)).IsCompleted = wasCompleted;
        // Set after Deal, which creates the definition. The 10 wins exceed the target of 1, yet
        // the quest follows the record's IsCompleted and not the counter.
        _game.quests["q"].resolved_at_server = true;
        _system.Initialize();
        Assert.Equal(wasCompleted, Quest.IsCompleted);

        // A new record object stands for the server's reply. The second SetActiveQuestGroups call
        // shows that the same completion is not announced twice.
        _records.Quests["q"] = new() { Id = "q", TemplateId = "q", IsCompleted = true };
        _system.SetActiveQuestGroups(null);
        _system.SetActiveQuestGroups(null);

        Assert.Equal(Enumerable.Repeat("q done", times), _heard);
    }

    [Fact]
    public void A_group_that_is_no_longer_named_stays_but_gets_no_new_quests()
    {
        Deal("daily", "q");
        Deal("weekly", "w");
        _system.Initialize(["daily"]);
        Assert.Null(_system.GetQuestGroup("weekly"));

        // Deal appends "next" to the daily group's record, but the following call names just
        // "weekly", so daily stays active with the quests it had.
        Deal("daily", "next");
        _system.SetActiveQuestGroups(["weekly"]);

        Assert.Equal(["daily", "weekly"], _system.ActiveQuestGroupIds);
        Assert.Equal(["q"], _system.GetQuestGroup("daily")!.Quests.Keys);
    }

    [Fact]
    public void Quests_without_a_record_or_a_definition_are_logged_and_left_out()
    {
        using var log = Log.Capture();
        Deal("daily", "q");
        // The group still lists all three ids: this one points to a template that does not exist,
        // the next one loses its record. Each costs one "Unable to" error and leaves "q" unharmed.
        Deal("daily", "undefined").TemplateId = "NO_SUCH";
        Deal("daily", "unrecorded");
        _records.Quests.Remove("unrecorded");

        _system.Initialize();

        Assert.Equal(["q"], _system.GetQuestGroup("daily")!.Quests.Keys);
        Assert.Equal(2, log.Errors.Count(error => error.Contains("Unable to")));
    }

    [Fact]
    public void After_its_end_it_holds_nothing_and_says_so_until_it_is_started_again()
    {
        using var log = Log.Capture();
        Deal("daily", "q");
        _system.Initialize();

        // After Dispose, setting groups is silently ignored while Save logs the single error
        // expected below.
        _system.Dispose();
        _system.SetActiveQuestGroups(null);
        _system.Save();
        Assert.Empty(_system.ActiveQuestGroupIds);
        Assert.Contains("trying to save a disposed", Assert.Single(log.Errors));

        _system.Initialize();
        // A quest dealt without goals counts as completed from the start, so this shows that the
        // quest is back and evaluated.
        Assert.True(Quest.IsCompleted);
    }

    void IQuestEventListener.OnQuestGoalCompleted(QuestController quest, int goal) => _heard.Add($"{quest.Id} goal {goal}");

    void IQuestEventListener.OnQuestComplete(QuestController quest) => _heard.Add($"{quest.Id} done");

    void Count(string name, int amount)
    {
        _counts[name] = amount;
        _system.RefreshById("daily");
    }

    GorvashQuestDynamicModel Deal(string group, string id, params (string Check, string Context, string Name, int Target)[] goals)
    {
        _game.quests[id] = new()
        {
            id = id,
            goal_check = [.. goals.Select(goal => goal.Check)],
            goal_context = [.. goals.Select(goal => goal.Context)],
            goal_parameter = [.. goals.Select(goal => goal.Name)],
            goal_value = [.. goals.Select(goal => goal.Target)],
        };
        // Keeps the ids the group already lists and adds this one, so several calls can fill one
        // group.
        _records.QuestGroups[group] = new() { Id = group, Quests = [.. _records.QuestGroups.GetValueOrDefault(group)?.Quests ?? [], id] };
        // Returns the very object that is stored, so a test can still change the record before
        // Initialize.
        return _records.Quests[id] = new() { Id = id, TemplateId = id };
    }
}
