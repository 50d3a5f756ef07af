using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed record GameSummaryQuestUIModel(QuestUIModel Quest, int PrevGoalValue);

/// <summary>Remembers the progress of all quests when a match starts, to tell afterwards which of them the match has advanced.</summary>
sealed class SummaryQuestsUIService(GorvashQuestsSystem quests, QuestsUIService looks, IMessageBus bus) : IInitializable, IDisposable
{
    Dictionary<string, int> _before = [];

    public void Initialize() => bus.Subscribe<OnGameMatchStarted>(CacheQuestCurrentValues);

    public void Dispose() => bus.UnSubscribe<OnGameMatchStarted>(CacheQuestCurrentValues);

    /// <summary>
    /// Returns the quests that the match has advanced: first the finished ones, in the order of `finished`, then the others. Quests that
    /// pay only with the season pass come last. A quest that was dealt during the match counts from 0.
    /// </summary>
    public IReadOnlyList<GameSummaryQuestUIModel> GetQuestsToShow(string[] finished) =>
    [
        .. from quest in quests.GetAllQuests()
           let before = _before.GetValueOrDefault(quest.Id)
           where quest.CurrentGoalValue > before
           let model = looks.GetModel(quest) with { IsNew = false }
           let turn = Array.IndexOf(finished, quest.Id)
           orderby model.IsLocked, turn < 0, turn, quest.Record.Progress?.FirstOrDefault() descending
           select new GameSummaryQuestUIModel(model, before),
    ];

    void CacheQuestCurrentValues(OnGameMatchStarted started) =>
        _before = quests.GetAllQuests().ToDictionary(quest => quest.Id, quest => quest.CurrentGoalValue);
}
