namespace Gorvash.Match;

/// <summary>The game's rules, with a crowd of test entities beside the heroes: the load of a match at its fullest, and more.</summary>
public sealed class CrowdRules(RuntimeConfig config, int size) : MatchRules(config)
{
    /// <summary>Rating that picks the league if no player in the match has a rating. Null if the players' own ratings decide.</summary>
    public int? Elo { get; init; }

    /// <summary>Ids of the relics that the first hero starts with.</summary>
    public IReadOnlyList<string> Gifts { get; init; } = [];

    public override IEnumerable<Type> Components => size == 0 ? base.Components : [.. base.Components, typeof(Mote)];

    public override IEnumerable<SystemBase> CreateSystems()
    {
        List<SystemBase> systems = [.. base.CreateSystems()];
        if (Elo is { } elo) systems.Add(new LeagueSystem(elo));
        if (Gifts.Count > 0) systems.Add(new GiftSystem(Gifts));
        if (size > 0) systems.AddRange(new MoteSystem(), new MoteSpawnSystem(size));
        return systems;
    }
}
