namespace Gorvash.GameData;

internal static class SeasonChecks
{
    public static void Run(CheckedContent content)
    {
        var model = content.Model;
        foreach (var season in model.seasonPass.Values) CheckSeason(content, season);

        // No foe is a boss, so a match never counts a defeated one.
        var counted = StatisticsConstants.MatchStatistics(model.gorvashCharacters.Keys)
            .Where(name => !name.StartsWith(StatisticsConstants.DEFEAT_BOSS_PREFIX, StringComparison.Ordinal)).ToHashSet();
        foreach (var (id, quest) in model.quests)
        {
            foreach (var goal in (quest.goal_parameter ?? []).Where(goal => !counted.Contains(goal)))
            {
                var hint = Spelling.Hint(goal, counted);
                content.Report(model.quests, id, "goal_parameter", $"No match counts \"{goal}\", so the quest can't be finished.{hint}");
            }
            if (quest.goal_value?.Any(value => value <= 0) == true)
                content.Report(model.quests, id, "goal_value", "A goal must be above 0.");
            if (quest.goal_check?.All(QuestRules.CountsStatistic) == false)
                content.Report(model.quests, id, "goal_check", "Only CHECK_STATISTIC and CHECK_SEASON_PASS_STATISTIC are counted.");
            if (quest.goal_context?.All(scope => scope is QuestRules.SCOPE_QUEST or QuestRules.SCOPE_GLOBAL) == false)
                content.Report(model.quests, id, "goal_context", "It should be QUEST or GLOBAL.");
        }
    }

    static void CheckSeason(CheckedContent content, GameSeasonPassEventStaticModel season)
    {
        var seasons = content.Model.seasonPass;
        var track = new SeasonPassRewardsSubController(season, content.Model);
        var levels = track.CommonRewards;

        if (season.endDate <= season.startDate) Report("end_date", "It is not after the start, so the season would never run.");
        else if (!seasons.Values.Any(next => next.StartOfRunAt(season.endDate) is not null)) Report("end_date", "No season follows it.");

        if (levels.Count < 2 || levels[0].points != 0) Report("rewards", "It needs two levels or more, the first at 0 points.");
        if (levels.DistinctBy(level => level.points).Count() < levels.Count) Report("rewards", "Two levels need the same points.");
        if (track.FinalReward is not { points: > 0 }) Report("rewards", "It needs a FINAL reward with points above 0.");
        foreach (var level in levels.Where(level => track.PremiumBeside(level)?.points != level.points))
            Report("rewards", $"{level.id} has no PREMIUM reward of the same index and points.");

        CheckGroup("daily_quests_group_id", season.dailyQuestsGroupId, eQuestType.DAILY);
        CheckGroup("easy_daily_quests_group_id", season.easyDailyQuestsGroupId, eQuestType.DAILY);
        CheckGroup("quests_group_id", season.questsGroupId, eQuestType.SEASON_STANDARD);
        CheckGroup("premium_quests_group_id", season.premiumQuestsGroupId, eQuestType.SEASON_PREMIUM);
        CheckGroup("special_quests_group_id", season.specialQuestsGroupId, eQuestType.SPECIAL);

        // The id alone decides where a group's quests are shown, and whether they need the pass.
        void CheckGroup(string key, string? id, eQuestType wanted)
        {
            if (id is not null && QuestRules.GetQuestType(id) != wanted)
                Report(key, $"By its id the group is {QuestRules.GetQuestType(id)}, not {wanted}.");
        }

        void Report(string key, string message) => content.Report(seasons, season.id, key, message);
    }
}
