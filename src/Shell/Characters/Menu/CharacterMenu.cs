/*
 * Runs the character screen: the card, the wardrobe, four stats and the evolution button.
 * `Refresh` reads the character and both inventories anew and shows them, and `Change` ends with
 * it after moving an item. A press on a `WearableView` reaches `Change` through the menu found
 * among its parents. Health is the character's own stat and luck is linked to it, while courage
 * and calm exist in this menu alone.
 */
using R3;

namespace Gorvash.Shell;

/// <summary>Shows the player's character, whose health changes with what it wears. Three more stats show limits and links.</summary>
sealed class CharacterMenu : ShellMenu
{
    /// <summary>
    /// `Full` fills the bars of courage and calm. Luck is shown against half of it, so its bar is
    /// full at 50.
    /// </summary>
    const float Full = 100, LeastCourage = 10, LuckPerHealth = .1f;

    [Inject] readonly CharacterSystem _characters = null!;
    [Inject] readonly ItemSystem _items = null!;

    [Assigned] internal MonoController<Character, CharacterView> Card = null!;
    [Assigned] internal PooledController<Item, WearableView> Wardrobe = null!;
    [Assigned] internal StatRow Health = null!, Courage = null!, Calm = null!, Luck = null!;
    [Assigned] internal Label EvolutionCost = null!;
    [Assigned] internal GorvashButton EvolveButton = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    /// <summary>
    /// One object for the life of the menu, linked anew to the current character's health in
    /// `Refresh`.
    /// </summary>
    readonly Stat _luck = new(new StatType("LUCK"), 0);
    /// <summary>
    /// The subscription to the health of the character shown last. `Refresh` replaces it and
    /// `DisposeInternal` ends it.
    /// </summary>
    IDisposable? _healthsEffect;

    Inventory Bag => _items.InventoryOf(Wire.Inventories.Bag);

    Inventory Equipment => _items.InventoryOf(Wire.Inventories.Equipment);

    public bool IsWorn(Item item) => Equipment.Contains(item.Id);

    /// <summary>Puts the item on, in exchange for what is in its place, or takes it off.</summary>
    public void Change(Item item)
    {
        var (source, target) = IsWorn(item) ? (Equipment, Bag) : (Bag, Equipment);
        // A slot fits if it allows one of the item's categories or `ALL`. False sorts before true,
        // so free slots come first, and equal ones keep their order: if slots 0 and 2 fit and 0 is
        // taken, 2 is chosen. If both are taken, 0 is chosen and its item is swapped. At least one
        // slot has to fit, as `First` throws on an empty sequence.
        var places = Enumerable.Range(0, target.Size)
            .Where(slot => item.Categories.Append(ItemCategory.ALL).Contains(target.CategoriesAllowed[slot]))
            .OrderBy(slot => target.GetItemBySlotPosition(slot) is not null);
        ShowError(_items.MoveOrSwap(source.Id, source.GetSlotPostion(item.Id), target.Id, places.First()));
        Refresh();
    }

    protected override void InitializeInternal()
    {
        // Made here and not in `Refresh`, so what the player sets with the buttons outlasts a
        // change of clothes. Both start at 50, which is ten of the row's steps of 5 below a full
        // bar.
        Courage.Show(new MinStatLockerDecorator(new Stat(new StatType("COURAGE"), Full / 2), LeastCourage), Full);
        Calm.Show(new MaxStatLockerDecorator(new Stat(new StatType("CALM"), Full / 2)), Full);
    }

    protected override void SubscribeToEventsInternal() =>
        On(EvolveButton, () => _characters.Evolve(_characters.MainCharacter, call => ShowError(call.ErrorCode)));

    protected override void DisposeInternal() => _healthsEffect?.Dispose();

    protected override void Refresh()
    {
        // Comes first, because everything below is read from these two systems.
        _items.RefreshWarehouses();
        _characters.RefreshWarehouse();

        var character = _characters.MainCharacter;
        Card.Show(character);
        // Without this, the items shown by the last `Refresh` would remain beside the new ones.
        Wardrobe.FreeAll();
        // Worn and unworn items are sorted together by id, so an item keeps its place in the list
        // when it is put on or taken off.
        foreach (var item in Equipment.GetItems().Concat(Bag.GetItems()).Where(CanBeWorn).OrderBy(item => item.Id)) Wardrobe.Show(item);

        Health.Show(new MaxAndMinStatLockerDecorator(character.HP), character.MAX_HP.GetCurrentValue());
        // `_luck` outlives a `Refresh`, so the old linker has to go before a new one is added, or
        // the links would pile up.
        _luck.ClearLinkers();
        _luck.AddLinker(new RatioBasedLinker(character.HP, LuckPerHealth));
        Luck.Show(_luck, Full / 2);
        // Otherwise each `Refresh` would leave one more live subscription behind.
        _healthsEffect?.Dispose();
        _healthsEffect = character.HP.SubscribeOnValueChange().Subscribe(_ => _luck.ClearModifiers());

        ShowEvolution(character);
    }

    void ShowEvolution(Character character)
    {
        var template = character.Template;
        // `Zip` pairs a name with its amount and stops at the shorter list. A resource `X` with
        // amount 50 becomes "50 " and the text of `SHELL_COST_X`. The query runs when it is joined
        // below, so not at all while the button is off.
        var costs = (template.evolution_resources ?? []).Zip(template.EvolutionAmount)
            .Concat(template.EvolutionItems.Zip(template.EvolutionQuantity))
            .Select(cost => $"{cost.Second} {Texts.Get($"SHELL_COST_{cost.First}")}");
        EvolveButton.Interactable = template.evolution_target is not null && character.Level >= character.MaxLevel;
        EvolutionCost.Text = EvolveButton.Interactable ? costs.ToReadableString(", ") : Texts.Get("SHELL_EVOLVED");
    }

    /// <summary>
    /// True if an equipment slot names one of the item's categories. This keeps items such as
    /// consumables without a slot out of the wardrobe, and so away from `Change`.
    /// </summary>
    bool CanBeWorn(Item item) => Equipment.CategoriesAllowed.Any(item.Categories.Contains);

    void ShowError(int errorCode)
    {
        if (errorCode != ErrorCodes.ItemsNone) Warning.Show(Texts.Explain(errorCode));
    }
}

sealed class CharacterView : View<Character>
{
    [Assigned] internal Label NameLabel = null!, HealthLabel = null!;
    [Assigned] internal HeroPicture Picture = null!;

    /// <summary>
    /// Without a character the name is empty, the health is 0 and the picture is given null.
    /// </summary>
    protected override void Show(Character? character)
    {
        NameLabel.Text = character?.Name ?? "";
        HealthLabel.Text = $"{character?.GetStatValue(StatType.MAX_HP) ?? 0:0}";
        Picture.Show(character?.Template.view);
    }
}

sealed class WearableView : View<Item>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label NameLabel = null!, EffectLabel = null!;
    [Assigned] internal GorvashButton Button = null!;

    /// <summary>
    /// Looked up at first use, since the view is created before its node and has no parents then.
    /// </summary>
    CharacterMenu Menu => field ??= Node.GetInParents<CharacterMenu>()!;

    /// <summary>
    /// Subscribed once, but `Model` is read at the press, so a reused view changes the item it
    /// shows now.
    /// </summary>
    protected override void OnCreated() => Button.onClick += () => Menu.Change(Model!);

    protected override void Show(Item? item)
    {
        if (item is null) return;

        Node.Name = item.TemplateId;
        Icon.Load(ShellPictures.Of(item.TemplateId));
        NameLabel.Text = _texts.Get($"SHELL_{item.TemplateId}_NAME");
        // Describes the first modifier alone. A multiplier of .15 reads as 15%, another kind of
        // modifier as its rounded value, and an item without any gets an empty text.
        EffectLabel.Text = item.Modifiers.FirstOrDefault() is { } modifier
            ? _texts.Get("SHELL_WORN_EFFECT", modifier is MultiplyStatModifier ? $"{modifier.Value * 100:0}%" : $"{modifier.Value:0}")
            : "";
        Button.Face = Menu.IsWorn(item) ? Theme.Chosen : Theme.Panel;
    }
}
