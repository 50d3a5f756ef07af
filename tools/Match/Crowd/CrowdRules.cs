namespace Gorvash.Match;

/// The game's rules, with a crowd of test entities beside the heroes: the load of a match at its fullest, and more.
public sealed class CrowdRules(RuntimeConfig config, int size) : MatchRules(config)
{
    public override IEnumerable<Type> Components => size == 0 ? base.Components : [.. base.Components, typeof(Mote)];

    public override IEnumerable<SystemBase> CreateSystems() =>
        size == 0 ? base.CreateSystems() : [.. base.CreateSystems(), new MoteSystem(), new MoteSpawnSystem(size)];
}
