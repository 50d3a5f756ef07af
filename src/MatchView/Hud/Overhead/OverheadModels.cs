namespace Gorvash.MatchView;

public readonly record struct FillBarUIModel(bool isLocal, float maxValue, float currentValue);

public readonly record struct TimerBarUIModel(float currentSeconds, float maxSeconds);

/// Shield charges, and how far the next one has recharged.
public readonly record struct CounterBarUIModel(int currentValue, int totalCounters, TimerBarUIModel cooldownTimer);

public readonly record struct CharacterHudUIModel(
    FillBarUIModel healthBarModel, CounterBarUIModel CounterBarModel, bool shouldShowCounterBar);

public readonly record struct NameUIModel(string name, bool hasSeasonPass);
