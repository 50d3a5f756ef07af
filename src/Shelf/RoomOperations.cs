using Gorvash.Shell;

namespace Gorvash.Shelf;

/// <summary>A character at work in a room. A factor of 0.1 adds a tenth to what the room produces.</summary>
sealed record Worker(string CharacterId, double ProductionBoostFactor);

/// <summary>
/// A room is a building that produces more for each worker in it.
/// Both operations give the units added to its store: -1 for an unknown room, and 0 for one that can't produce now.
/// </summary>
static class RoomOperations
{
    public static int ProduceResources(BuildingsController? rules, string? id, IEnumerable<Worker?>? workers) =>
        ProduceResourcesInternal(rules, id, workers, () => rules!.ProduceResources(id!));

    /// <summary>
    /// Produces in a room that shares its capacity with the warehouse. What the workers add only has to fit into the room's own store.
    /// </summary>
    public static int ProduceResourcesCombined(BuildingsController? rules, string? id, IEnumerable<Worker?>? workers) =>
        ProduceResourcesInternal(rules, id, workers, () => rules!.ProduceCombinedResources(id!));

    static int ProduceResourcesInternal(BuildingsController? rules, string? id, IEnumerable<Worker?>? workers, Func<int> produce)
    {
        if (rules is null || id is null || workers is null) return 0;
        if (rules.GetData(id) is not { } room) return -1;
        if (room.IsBuilding || room.Level < 0) return 0;

        var before = room.StoredResources;
        var produced = produce();
        if (rules.GetTemplate(room.TemplateId) is not { } template) return -1;

        var bonus = (int)Math.Floor(workers.Sum(worker => worker?.ProductionBoostFactor ?? 0) * produced);
        var storage = template.ResourceStorage.Row(template.ResourceProduction.Clamp(room.Level));
        room.StoredResources = (int)Math.Min(storage, (long)room.StoredResources + bonus);
        return room.StoredResources - before;
    }
}
