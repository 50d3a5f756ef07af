namespace Gorvash.Lockstep;

/// <summary>All systems of a match in the order in which they run, and the receivers of each signal.</summary>
public sealed class SystemList
{
    public const int MaxSystems = 1024;

    readonly TypeTable<SystemBase[]> _receivers = new();

    internal SystemList(IEnumerable<SystemBase> topLevel)
    {
        var all = new List<SystemBase>();
        foreach (var system in topLevel) Add(system, null);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(all.Count, MaxSystems, nameof(topLevel));
        All = all;
        Ticking = [.. all.Where(system => system is not SignalSystem)];

        void Add(SystemBase system, SystemGroup? group)
        {
            (system.Index, system.Group) = (all.Count, group);
            all.Add(system);
            foreach (var signal in system.GetType().GetInterfaces().Where(type => type.IsAssignableTo(typeof(ISignal))))
                _receivers[TypeIndex.Of(signal)] = [.. _receivers[TypeIndex.Of(signal)] ?? [], system];

            if (system is not SystemGroup members) return;
            foreach (var child in members.Children) Add(child, members);
        }
    }

    /// <summary>Each group followed by its members.</summary>
    public IReadOnlyList<SystemBase> All { get; }

    internal SystemBase[] Ticking { get; }

    public TSystem Find<TSystem>() where TSystem : SystemBase
    {
        for (int i = 0; i < All.Count; i++)
        {
            if (All[i] is TSystem found) return found;
        }

        throw new InvalidOperationException($"This match has no {typeof(TSystem).Name}.");
    }

    internal SystemBase[] ReceiversOf<TSignal>() => _receivers[TypeIndex<TSignal>.Value] ?? [];
}
