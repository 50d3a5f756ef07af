namespace Gorvash.Workshop.Shell;

/// Turns the player's records into live objects, each kind after those it refers to.
sealed class Warehouses(
    IGameStaticModel game,
    ShellDynamicModel records,
    ServerCallEvents calls,
    IWarehouse<Building> buildings,
    IWarehouse<Item> items,
    IWarehouse<Inventory> inventories,
    IWarehouse<Character> characters,
    IWarehouse<Player> players,
    IWarehouse<Arena> arenas,
    IWarehouse<IncrementalSale> incrementalSales,
    IWarehouse<ChestModel> chests,
    IWarehouse<Quest> quests,
    IWarehouse<QuestGroup> questGroups,
    CharacterFactory characterFactory,
    BuildingSystem buildingSystem,
    BuildingsEventsDispatcher buildingEvents,
    SalesSystem sales,
    ClanSystem clans) : IInitializable, IDisposable
{
    public void Initialize() => calls.Started += OnCallStarted;

    public void Dispose() => calls.Started -= OnCallStarted;

    /// <exception cref="InvalidDataException">The server is an ordinary one.</exception>
    public void Fill()
    {
        if (!game.Inventories.Any()) throw new InvalidDataException("This server doesn't serve the shell. Start it with --shell.");

        Fill(buildings, records.Buildings, data => game.GetBuilding(data.TemplateId) is { } template ? new(template, data) : null);
        FillInventories();

        // The main character goes by its own id rather than its key.
        Fill(characters, records.Characters.Values.Where(data => data.Id is not null).Select(data => KeyValuePair.Create(data.Id!, data)),
            data => game.GetCharacter(data.TemplateId) is { } template ? characterFactory.Create(template, data) : null);
        Fill(players, records.Players, data => new Player(data));
        Fill(arenas, game.Arenas.Select(id => KeyValuePair.Create(id, game.GetArena(id)!)), template => new Arena(template));
        FillIncrementalSales();
        FillChests();

        sales.RefreshWarehouses();
        clans.RefreshWarehouses();
        buildingSystem.Init();
        buildingEvents.UpdateHistory();
    }

    // A reply can bring new records of these three kinds.
    public void FillInventories()
    {
        Fill(items, records.Items, data => game.GetItem(data.TemplateId) is { } template ? new(template, data) : null);
        Fill(inventories, records.Inventories,
            data => game.GetInventory(data.TemplateId) is { } template ? new(template, data, items, records) : null);
    }

    public void FillIncrementalSales() => Fill(incrementalSales, records.IncrementalSales, data => new IncrementalSale(data));

    public void FillChests() => Fill(
        chests,
        records.PlayerChests.Values.Concat(records.FreeChests.Values).Select(data => KeyValuePair.Create(data.Id ?? "", data)),
        data => game.GetChest(data.TemplateId) is { } template ? new(data, template) : null);

    /// A record whose template is missing is left out; the static model has reported it.
    static void Fill<TRecord, T>(IWarehouse<T> warehouse, IEnumerable<KeyValuePair<string, TRecord>> table, Func<TRecord, T?> make)
        where T : class
    {
        warehouse.Clear();
        foreach (var (id, record) in table)
            if (make(record) is { } made) warehouse.Register(id, made);
        warehouse.ResolvePending();
    }

    /// A reply adds and changes records but removes none, so whatever the server has refused would outlive the restart.
    void OnCallStarted(CallBase call)
    {
        if (call.Command != Wire.Login.Path) return;

        records.Clear();
        records.Characters[records.MainPlayerId] = new CharacterDynamicModel();
        quests.Clear();
        questGroups.Clear();
    }
}
