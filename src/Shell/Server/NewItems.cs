namespace Gorvash.Shell;

static class NewItems
{
    /// <summary>Whoever wears it gets what its kind says.</summary>
    public static ItemDynamicModel Make(this ItemStaticModel kind, string id, int quantity) => new()
    {
        Id = id,
        TemplateId = kind.id,
        Quantity = quantity,
        StatsModified = kind.StatsModified,
        StatsModifiedValues = kind.StatsModifiedValues,
    };
}
