using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.Backend;

/// Turns the records that the login brought into live objects, each kind after those it refers to, and hands the shared rules their data.
public sealed class TaskInitWarehouses : Task
{
    [Inject] readonly IGameStaticModel game = null!;
    [Inject] readonly IGameDynamicModel records = null!;
    [Inject] readonly IWarehouse<Building> buildings = null!;
    [Inject] readonly IWarehouse<Item> items = null!;
    [Inject] readonly IWarehouse<Inventory> inventories = null!;
    [Inject] readonly IWarehouse<Character> characters = null!;
    [Inject] readonly IWarehouse<Player> players = null!;
    [Inject] readonly ICharacterFactory characterFactory = null!;
    [Inject] readonly BuildingSystem buildingSystem = null!;

    protected override void DoStart()
    {
        Fill(buildings, records.Buildings, data => game.GetBuilding(data.TemplateId) is { } template ? new(template, data) : null);
        Fill(items, records.Items, data => game.GetItem(data.TemplateId) is { } template ? new(template, data) : null);
        Fill(inventories, records.Inventories,
            data => game.GetInventory(data.TemplateId) is { } template ? new(template, data, items, records) : null);

        // The main character's record is there from the start, blank until a server fills it, and goes by its own id rather than its key.
        Fill(characters, records.Characters.Values.Where(data => data.Id is not null).Select(data => KeyValuePair.Create(data.Id!, data)),
            data => game.GetCharacter(data.TemplateId) is { } template ? characterFactory.Create(template, data) : null);
        Fill(players, records.Players, data => new Player(data));

        buildingSystem.Init();
        Complete();
    }

    /// A record whose template is missing is left out; the static model has reported it.
    static void Fill<TRecord, T>(IWarehouse<T> warehouse, IEnumerable<KeyValuePair<string, TRecord>> table, Func<TRecord, T?> make)
        where T : class
    {
        warehouse.Clear();
        foreach (var (id, record) in table)
            if (make(record) is { } made) warehouse.Register(id, made);
        warehouse.ResolvePending();
    }
}
