/*
 * Checks how items find their slots in a bag and how worn items change the stats of a character.
 * NewItem puts a record into the shared model and registers an item on that same record, so a
 * change to the record reaches the item. The bag and the characters made by Knight work on these
 * items, and a knight takes its bonuses from the bag as soon as it is created.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Shell.Tests;

public sealed class InventoryTests
{
    readonly DataWarehouse<Item> _items = new();
    readonly GameDynamicModel _records = new();
    readonly Inventory _bag;

    public InventoryTests() =>
        _bag = new Inventory(new() { id = "bag", size = [2, 3], slot_groups = ["WEAPON", "ALL"], affect_owner = true }, new(), _items,
            _records);

    Item NewItem(string id, string template, string category = "HEAD", int quantity = 1)
    {
        // The second modifier names no stat, so its 9 must not show up in the results.
        _records.Items[id] = new() { Id = id, Quantity = quantity, StatsModified = ["MAX_HP", ""], StatsModifiedValues = ["*0.1", "9"] };
        _items.Register(id, new Item(new() { id = template, categories = [category] }, _records.Items[id]));
        return _items.Find(id)!;
    }

    Character Knight(int level, int maxLevel) => new(
        new() { hp = [100, 200], hp_curve = "curve", max_level = maxLevel },
        new() { Level = level },
        new Dictionary<string, LevelingStaticModel> { ["curve"] = new() { curve = [0, 0.255f, 0.5f, 1] } },
        new Dictionary<string, Inventory> { ["bag"] = _bag });

    [Fact]
    public void Items_go_where_their_category_fits_and_stack_by_template()
    {
        // The bag has three slots: slot 0 is for weapons, slots 1 and 2 take the hat and the cap.
        var (hat, cap, hood) = (NewItem("hat", "hat"), NewItem("cap", "cap"), NewItem("hood", "hood"));
        // Slot 0 is refused because of the category, slot 3 because it does not exist.
        Assert.False(_bag.AddItemAtSlot(0, hat) || _bag.AddItemAtSlot(3, hat));

        Assert.True(_bag.AddItem(hat) && _bag.AddItem(cap) && _bag.AddItem(NewItem("axe", "axe", "weapon")));
        // The hat is already inside, and for the hood no slot is free.
        Assert.False(_bag.AddItem(hat) || _bag.AddItem(hood));
        // Both share the hat's template, so they stack even though the bag is full. A quantity of
        // 0 counts as one: 1 + 4 + 1 = 6.
        Assert.True(_bag.AddItem(NewItem("more", "hat", quantity: 4)) && _bag.AddItem(NewItem("one", "hat", quantity: 0)));

        // An item that was merged into a stack has no slot of its own, hence -1.
        Assert.Equal([1, 2, 0, -1], new[] { "hat", "cap", "axe", "more" }.Select(_bag.GetSlotPostion));
        Assert.Equal(6, hat.Quantity);
    }

    [Fact]
    public void Taking_an_item_out_keeps_it_and_emptying_its_slot_destroys_it()
    {
        var (hat, cap) = (NewItem("hat", "hat"), NewItem("cap", "cap"));
        Assert.True(_bag.AddItem(hat) && _bag.AddItem(cap));

        _bag.Remove(hat);
        // The cap lies in slot 2 because the hat took slot 1 first. Unlike Remove, this also
        // deletes the item and its record.
        _bag.RemoveSlot(2);

        Assert.Empty(_bag.GetItems());
        Assert.Equal([hat], _items);
        Assert.Equal(["hat"], _records.Items.Keys);
    }

    /// <summary>
    /// Level 5 of 10 takes .5 from the curve: 100 + .5 * 100 = 150. Level 3 takes .255, and 125.5
    /// is rounded to 126. A maximum level of 0 leaves the lowest value instead of dividing by zero.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 150)]
    [InlineData(3, 10, 126)]
    [InlineData(10, 10, 200)]
    [InlineData(7, 0, 100)]
    public void Health_follows_the_curve(int level, int maxLevel, float health) =>
        Assert.Equal(health, Knight(level, maxLevel).GetStatValue(StatType.HP));

    [Fact]
    public void What_is_worn_counts_once_and_comes_off_whole_even_after_it_changed()
    {
        var hat = NewItem("hat", "hat");
        _bag.AddItem(hat);
        var knight = Knight(0, 10);
        // A tenth of 100 is added to the maximum only; the current health stays.
        Assert.Equal((110, 100), (knight.GetStatValue(StatType.MAX_HP), knight.GetStatValue(StatType.HP)));

        hat.Data.StatsModifiedValues = ["25"];
        hat.Refresh();
        // Equipping again must not add the bonus twice: 100 + 25 = 125.
        knight.EquipAllItems();
        Assert.Equal(125, knight.GetStatValue(StatType.MAX_HP));

        knight.UnEquipitem(hat);
        // Back at exactly 100, so what is taken off is the changed bonus and not the first one.
        Assert.Equal(100, knight.GetStatValue(StatType.MAX_HP));
    }
}
