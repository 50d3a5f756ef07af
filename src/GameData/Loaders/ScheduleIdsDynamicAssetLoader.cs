/*
 * Turns each list of schedule ids into an asset under the record's id, with the ids in their
 * authored order.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// The lists of scheduled signals.
sealed class ScheduleIdsDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameScheduleIdsStaticModel>
{
    public IEnumerable<(string, GameScheduleIdsStaticModel)> GetAllModels() =>
        data.scheduleIds.Values.Select(record => (record.id, record));

    /// <summary>
    /// A record without a list gives an empty one.
    /// </summary>
    public Asset Transform(GameScheduleIdsStaticModel list) => new ScheduleIdsData { ScheduleIds = [.. list.schedule_ids ?? []] };
}
