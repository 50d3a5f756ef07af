using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// The player has been moved into another season while the game was open.
public sealed record SeasonPassStartedEvent(string SeasonId) : IMessageBusEvent;

/// The season, its points or its quests are no longer what they were.
public sealed record SeasonPassRefreshedEvent : IMessageBusEvent;

public sealed record SeasonPassRewardClaimedEvent(IReadOnlyList<Prize> Prizes) : IMessageBusEvent;

/// The prizes are those of the premium quests that had been finished without the pass.
public sealed record SeasonPassPurchasedEvent(IReadOnlyList<Prize> Prizes) : IMessageBusEvent;
