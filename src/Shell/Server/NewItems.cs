namespace Gorvash.Shell;

static class NewItems
{
    /// <summary>Creates an item of this kind, with the kind's effects on the stats of whoever wears it.</summary>
    public static ItemDynamicModel Make(this ItemStaticModel kind, string id, int quantity) => new()
    {
        Id = id,
        TemplateId = kind.id,
        Quantity = quantity,
        StatsModified = kind.StatsModified,
        StatsModifiedValues = kind.StatsModifiedValues,
    };
}
