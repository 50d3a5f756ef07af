using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// The scheduled signals themselves.
sealed class ScheduleDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameScheduleStaticModel>
{
    public IEnumerable<(string, GameScheduleStaticModel)> GetAllModels() => data.schedule.Values.Select(record => (record.id, record));

    public Asset Transform(GameScheduleStaticModel entry) => new ScheduleData { Time = entry.time, Signal = entry.signal };
}
