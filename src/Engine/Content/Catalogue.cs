namespace Gorvash.Engine;

/// <summary>Assets of one kind by name. A name that is missing is logged once and gets the placeholder.</summary>
public class Catalogue<T>(string kind, Func<T> placeholder)
{
    readonly Dictionary<string, Func<T>> _makers = [];
    readonly Dictionary<string, T> _shared = [];
    readonly HashSet<string> _reported = [];

    public IReadOnlyCollection<string> Names => _makers.Keys;

    public void Add(string name, Func<T> make)
    {
        if (!_makers.TryAdd(name, make)) throw new ArgumentException($"There is a {kind} called '{name}' already. Rename one of them.");
    }

    public bool Has(string name) => _makers.ContainsKey(name);

    /// <summary>Returns the function that makes the asset, for a pool.</summary>
    public Func<T> Template(string name)
    {
        if (_makers.TryGetValue(name, out var make)) return make;
        if (_reported.Add(name)) Log.Warn($"There is no {kind} called '{name}'; a placeholder stands in for it.");
        return placeholder;
    }

    /// <summary>Returns a new asset each time.</summary>
    public T Make(string name) => Template(name)();

    /// <summary>Returns the same asset each time.</summary>
    public T Get(string name) => _shared.TryGetValue(name, out var known) ? known : _shared[name] = Make(name);
}
