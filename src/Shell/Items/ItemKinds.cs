/*
 * Defines the named values for an item's slot categories and its type, each built on EnumBaseType
 * with NONE as its default.
 */
namespace Gorvash.Workshop.Shell;

/// What kind of slot an item fits. A slot of the category ALL takes any item.
sealed class ItemCategory(string name) : EnumBaseType(name)
{
    /// <summary>
    /// The texts follow the field names through nameof, so renaming a field changes its text as
    /// well.
    /// </summary>
    public static readonly ItemCategory
        NONE = new(nameof(NONE)), WEAPON = new(nameof(WEAPON)), SHIELD = new(nameof(SHIELD)), HEAD = new(nameof(HEAD)),
        CHEST = new(nameof(CHEST)), FEET = new(nameof(FEET)), ONE_HAND = new(nameof(ONE_HAND)), EQUIPPABLE = new(nameof(EQUIPPABLE)),
        CONSUMABLE = new(nameof(CONSUMABLE)), CRAFTING = new(nameof(CRAFTING)), FRAGMENTS = new(nameof(FRAGMENTS)), ALL = new(nameof(ALL));

    public override EnumBaseType GetDefaultValue() => NONE;
}

/// <summary>
/// A separate class from ItemCategory: its CHEST and CRAFTING are not the values of the same names
/// there.
/// </summary>
sealed class ItemType(string name) : EnumBaseType(name)
{
    public static readonly ItemType
        NONE = new(nameof(NONE)), ITEM = new(nameof(ITEM)), CRAFTING = new(nameof(CRAFTING)), PETFRAGMENT = new(nameof(PETFRAGMENT)),
        SLOTITEM = new(nameof(SLOTITEM)), CHEST = new(nameof(CHEST));

    public override EnumBaseType GetDefaultValue() => NONE;
}
