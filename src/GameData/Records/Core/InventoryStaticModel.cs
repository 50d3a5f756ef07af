namespace Gorvash.GameData;

/// An inventory template: its size and upgrade price per level, and the item category that each slot takes.
public sealed class InventoryStaticModel
{
    public string id = "";
    public bool affect_owner;
    public int[]? size;
    public string? upgrade_resource;
    public int[]? upgrade_cost;
    public string[]? slot_groups;
}
