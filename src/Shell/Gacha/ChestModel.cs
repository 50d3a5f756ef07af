namespace Gorvash.Workshop.Shell;

/// A chest of the player beside its template.
sealed record ChestModel(ChestDynamicModel Data, ChestStaticModel Template)
{
    public string Id => Data.Id ?? "";
}
