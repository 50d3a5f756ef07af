using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>
/// Checks the doors of each map, and that players can walk to its places. In a match, such mistakes show no
/// error: a door with a wrong name just never opens.
/// </summary>
internal sealed class MapChecks(CheckedContent content, Map map)
{
    static readonly string[] Places =
        [nameof(CharacterSpawnPoint), nameof(SpawnPoint), nameof(BoosterSpawner), nameof(DoorSwitch), nameof(TriggerArea)];

    readonly JObject[] _entities = [.. map.Entities.Select(entity => entity.AllComponents(content.Assets))];

    public static void Run(CheckedContent content)
    {
        foreach (var map in content.Assets.All.OfType<Map>()) new MapChecks(content, map).Check();

        if (content.Assets.Find<Map>(SimContent.MapPathOf(SimContent.TutorialStage)) is { } tutorial)
            new MapChecks(content, tutorial).CheckSwitch(Tutorial_FirstBattleFinished.doorSwitchId);

        var leagues = content.Model.eloRanges;
        var maps = content.Assets.All.OfType<Map>().Select(map => map.Path).ToList();
        foreach (var league in leagues.Values)
            foreach (var missing in (league.available_stages ?? []).Select(SimContent.MapPathOf).Except(maps))
                content.Report(leagues, league.id, "available_stages", $"There is no map \"{missing}\".{Spelling.Hint(missing, maps)}");
    }

    void Check()
    {
        foreach (var twins in map.StaticColliders.Where(collider => IsRegistered(collider.Name)).CountBy(collider => collider.Name))
        {
            if (twins.Value > 1) content.Report(map, "StaticColliders", $"Several are named \"{twins.Key}\"; a door opens only one.");
        }

        foreach (var (index, entity) in _entities.Index())
        {
            if (entity[nameof(DoorCollider)] is { } door) CheckDoor(index, door);
            if (Array.Find(Places, entity.ContainsKey) is { } kind) CheckPlace(index, kind);

            var toDoors = entity.SelectTokens("PlayerWallsManager.*[*]").Concat(entity.SelectTokens("DoorSwitch.DoorCollider"));
            foreach (var number in toDoors.Where(number => DoorOf(number) is null))
                Report(index, number.Path, $"Entity {number} is no {nameof(DoorCollider)}.");
        }
    }

    void CheckDoor(int index, JToken door)
    {
        if ((int?)door["Self"] != index + 1) Report(index, "DoorCollider.Self", $"It must be the entity's own number, {index + 1}.");

        var (name, region) = ((string?)door["gameobjectName"] ?? "", (string?)door["regionName"]);
        if (!IsRegistered(name) || map.StaticColliders.All(collider => collider.Name != name))
            Report(index, "DoorCollider.gameobjectName", $"No collider \"{name}\" passes the map's CollidersManager.nameFilter.");
        else if (!map.NavMesh.Regions.Any(known => known.Name == region && known.Gates.Contains(name)))
            Report(index, "DoorCollider.regionName", $"There is no region \"{region}\" with \"{name}\" among its gates.");
    }

    void CheckPlace(int index, string kind)
    {
        if (_entities[index].SelectToken("Transform2D.Position") is not JArray { Count: 2 } position) return;

        var place = new FPVector2(Fixed(position[0]), Fixed(position[1]));
        var ownRegion = (string?)DoorOf(_entities[index].SelectToken("DoorSwitch.DoorCollider"))?["regionName"] ?? "";
        if (!map.HasGroundAt(place, ulong.MaxValue))
            Report(index, "Transform2D.Position", $"Nobody can walk to this {kind}, even with every door open.");
        else if (!map.HasGroundAt(place, ~map.RegionMask(new QStringUtf8_27(ownRegion).Span)))
            Report(index, "Transform2D.Position", "This switch lies behind the door that it opens.");

        static FP Fixed(JToken number) => FP.Ratio((int)((decimal)number * 1000), 1000);
    }

    /// <summary>Checks that the map has the switch that the tutorial turns on. Without it, the first match never goes on.</summary>
    void CheckSwitch(string id)
    {
        var switches = _entities.Select(entity => (string?)entity.SelectToken("DoorSwitch.Id")).OfType<string>().ToList();
        if (!switches.Contains(id)) content.Report(map, "DoorSwitch.Id", $"There is no switch \"{id}\".{Spelling.Hint(id, switches)}");
    }

    bool IsRegistered(string collider) =>
        _entities.Any(entity => entity[nameof(CollidersManager)] is { } manager && collider.Contains((string?)manager["nameFilter"] ?? ""));

    JToken? DoorOf(JToken? number) =>
        number?.Type == JTokenType.Integer ? _entities.ElementAtOrDefault((int)number - 1)?[nameof(DoorCollider)] : null;

    void Report(int index, string key, string message) => content.Report(map, $"Entities[{index}].{key}", message);
}
