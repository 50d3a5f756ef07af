namespace Gorvash.GameData;

/// What the keys of one kind's records must hold, beyond values of the right type.
internal sealed class KindRules
{
    /// The ids travel in a match, where a text has room for 25 bytes.
    public bool ShortIds { get; init; }

    public string[] Required { get; init; } = [];

    /// Prices, and what they buy.
    public string[] NotNegative { get; init; } = [];

    /// Keys whose texts are ids of another kind.
    public Dictionary<string, string> References { get; init; } = [];

    /// Keys whose texts are the names of an enumeration's members.
    public Dictionary<string, Type> Names { get; init; } = [];

    public ListGroup[] Lists { get; init; } = [];
}

/// Lists that are read side by side, of which `Lead` gives the count.
internal sealed record ListGroup(string Lead, params string[] Companions)
{
    /// A companion may be shorter than the lead: its last entry repeats.
    public bool Repeats { get; init; }

    /// Companions that may be left out.
    public string[] Optional { get; init; } = [];
}
