namespace Gorvash.Shell;

/// <summary>Turns the player's records into live objects, each kind after those it refers to.</summary>
sealed class Warehouses(
    IGameStaticModel game,
    ShellDynamicModel records,
    ServerCallEvents calls,
    IWarehouse<Building> buildings,
    IWarehouse<Player> players,
    IWarehouse<Arena> arenas,
    IWarehouse<Quest> quests,
    IWarehouse<QuestGroup> questGroups,
    CharacterSystem characterSystem,
    BuildingSystem buildingSystem,
    BuildingsEventsDispatcher buildingEvents,
    ItemSystem items,
    ChestSystem chests,
    SalesSystem sales,
    ClanSystem clans) : IInitializable, IDisposable
{
    public void Initialize() => calls.Started += OnCallStarted;

    public void Dispose() => calls.Started -= OnCallStarted;

    /// <exception cref="InvalidDataException">The server doesn't serve the shell.</exception>
    public void Fill()
    {
        if (!game.Inventories.Any())
            throw new InvalidDataException("This server doesn't serve the shell. Start one with: dotnet run --project src/Shell");

        buildings.Fill(records.Buildings, data => game.GetBuilding(data.TemplateId) is { } template ? new(template, data) : null);
        items.RefreshWarehouses();
        characterSystem.RefreshWarehouse();
        players.Fill(records.Players, data => new Player(data));
        arenas.Fill(game.Arenas.Select(id => KeyValuePair.Create(id, game.GetArena(id)!)), template => new Arena(template));
        chests.RefreshWarehouses();
        sales.RefreshIncrementalSales();
        sales.RefreshWarehouses();
        clans.RefreshWarehouses();
        buildingSystem.Init();
        buildingEvents.UpdateHistory();
    }

    /// <summary>
    /// Clears the records before each sign-in.
    /// A reply adds and changes records but removes none, so a change that the server has refused would otherwise survive the restart.
    /// </summary>
    void OnCallStarted(CallBase call)
    {
        if (call.Command is not (Wire.Login.Path or Wire.Register.Path)) return;

        records.Clear();
        records.Characters[records.MainPlayerId] = new CharacterDynamicModel();
        quests.Clear();
        questGroups.Clear();
    }
}

sealed class TaskInitWarehouses() : TaskWith<Warehouses>(warehouses => warehouses.Fill());
