namespace Gorvash.Lockstep;

/// Which colliders a query reports.
[Flags]
public enum QueryOptions
{
    Statics = 1,
    Entities = 2,

    /// Also those of the entities that are triggers.
    Triggers = 4,

    Solids = Statics | Entities,
}
