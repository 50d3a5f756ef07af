namespace Gorvash.GameData;

/// <summary>Sorts the records of a kind, and the creatures of a folder, as gamedata/order.txt says.</summary>
internal sealed class RecordOrder
{
    readonly ILookup<string, string> _names;

    /// <summary>Reads lines of the form "lists: names". A line can be for several lists, and a list can have several lines.</summary>
    public RecordOrder(IEnumerable<string> lines)
    {
        var places =
            from line in lines
            where !line.StartsWith('#') && line.Contains(':')
            let halves = line.Split(':')
            from list in Words(halves[0])
            from name in Words(halves[1])
            select (list, name);
        _names = places.ToLookup(place => place.list, place => place.name);
    }

    /// <summary>Sorts items in the order of a list. Items that the list doesn't name come last, and keep their order.</summary>
    public IEnumerable<T> Sort<T>(string list, IEnumerable<T> items, Func<T, string> nameOf)
    {
        var names = _names[list].ToList();
        return items.OrderBy(item => names.FindIndex(name => StandsFor(name, nameOf(item))) is >= 0 and var place ? place : names.Count);
    }

    /// <summary>Returns the names in the file that fit no id.</summary>
    public IEnumerable<string> Unknown(Func<string, IEnumerable<string>> idsOf) =>
        from list in _names
        from name in list
        group list.Key by name into places
        where !places.SelectMany(idsOf).Any(id => StandsFor(places.Key, id))
        select places.Key;

    static bool StandsFor(string name, string id) =>
        name.EndsWith('*') ? id.StartsWith(name[..^1], StringComparison.Ordinal) : id == name;

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
