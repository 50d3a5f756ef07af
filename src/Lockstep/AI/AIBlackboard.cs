using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>The numbers that a blackboard starts with, by name.</summary>
public sealed class AIBlackboardInitializer : Asset
{
    public OrderedDictionary<string, FP> Values = [];
}

/// <summary>The name of a blackboard's entry. Keep it in a static field: making one hashes the name.</summary>
public sealed class BlackboardKey(string name)
{
    public string Name => name;

    internal long Hash { get; } = AssetId.Of(name, dynamic: false);
}

/// <summary>Named numbers of one entity. Behaviour trees read them, so entities that behave differently can share one tree.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct AIBlackboard : IComponent, IOnRemoved
{
    FrameDictionary<long, FP> _values;

    /// <summary>Sets the entries that the initialiser names, and leaves all others as they are.</summary>
    public void Fill(Frame frame, AIBlackboardInitializer initializer)
    {
        foreach (var (name, value) in initializer.Values) Set(frame, new BlackboardKey(name), value);
    }

    /// <summary>Returns the value of an entry. If it was never set, logs an error and returns 0.</summary>
    public readonly FP Get(Frame frame, BlackboardKey key)
    {
        if (frame.Resolve(_values).TryGet(key.Hash, out var value)) return value.Value;

        Log.Error($"#AI# The blackboard has no \"{key.Name}\". Add it to the blackboard's initial values.");
        return 0;
    }

    public void Set(Frame frame, BlackboardKey key, FP value) => frame.Ensure(ref _values).Set(key.Hash, value);

    void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => frame.Free(ref _values);
}
