using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.Backend;

/// Turns the records that the login brought into live objects, each kind after those it refers to, and hands the shared rules their data.
sealed class TaskInitWarehouses : Task
{
    [Inject] readonly IGameStaticModel _game = null!;
    [Inject] readonly IGameDynamicModel _records = null!;
    [Inject] readonly IWarehouse<Building> _buildings = null!;
    [Inject] readonly IWarehouse<Item> _items = null!;
    [Inject] readonly IWarehouse<Inventory> _inventories = null!;
    [Inject] readonly IWarehouse<Character> _characters = null!;
    [Inject] readonly IWarehouse<Player> _players = null!;
    [Inject] readonly ICharacterFactory _characterFactory = null!;
    [Inject] readonly BuildingSystem _buildingSystem = null!;

    protected override void DoStart()
    {
        Fill(_buildings, _records.Buildings, data => _game.GetBuilding(data.TemplateId) is { } template ? new(template, data) : null);
        Fill(_items, _records.Items, data => _game.GetItem(data.TemplateId) is { } template ? new(template, data) : null);
        Fill(_inventories, _records.Inventories,
            data => _game.GetInventory(data.TemplateId) is { } template ? new(template, data, _items, _records) : null);

        // The main character's record is there from the start, blank until a server fills it, and goes by its own id rather than its key.
        Fill(_characters, _records.Characters.Values.Where(data => data.Id is not null).Select(data => KeyValuePair.Create(data.Id!, data)),
            data => _game.GetCharacter(data.TemplateId) is { } template ? _characterFactory.Create(template, data) : null);
        Fill(_players, _records.Players, data => new Player(data));

        _buildingSystem.Init();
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
