namespace Gorvash.Engine;

interface IRunningSet
{
    bool Takes(Component component);
    void Add(Component component);
    void Remove(Component component);
}

/// <summary>The running components that are a T.</summary>
sealed class RunningSet<T> : IRunningSet where T : class
{
    readonly Dictionary<object, int> _places = new(ReferenceEqualityComparer.Instance);

    public List<T> Members { get; } = [];

    public bool Takes(Component component) => component is T;

    public void Add(Component component)
    {
        if (component is T member && _places.TryAdd(member, Members.Count)) Members.Add(member);
    }

    public void Remove(Component component)
    {
        if (component is not T || !_places.Remove(component, out var place)) return;

        var last = Members[^1];
        Members.RemoveAt(Members.Count - 1);
        if (place == Members.Count) return;
        Members[place] = last;
        _places[last] = place;
    }
}
