using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Builds the assets of single scheduled signals.</summary>
sealed class ScheduleDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameScheduleStaticModel>
{
    public IEnumerable<(string, GameScheduleStaticModel)> GetAllModels() => data.schedule.Values.Select(record => (record.id, record));

    public Asset Transform(GameScheduleStaticModel entry) => new ScheduleData { Time = entry.time, Signal = entry.signal };
}

/// <summary>Builds the assets that list the ids of scheduled signals.</summary>
sealed class ScheduleIdsDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameScheduleIdsStaticModel>
{
    public IEnumerable<(string, GameScheduleIdsStaticModel)> GetAllModels() =>
        data.scheduleIds.Values.Select(record => (record.id, record));

    public Asset Transform(GameScheduleIdsStaticModel list) => new ScheduleIdsData { ScheduleIds = [.. list.schedule_ids ?? []] };
}

/// <summary>Tells a match which stickers there are, by the number of the last one.</summary>
sealed class StickersDynamicAssetLoader : IDynamicAssetLoader<eStickerType>
{
    public IEnumerable<(string, eStickerType)> GetAllModels() => [(StickersData.PATH, Enum.GetValues<eStickerType>().Max())];

    public Asset Transform(eStickerType last) => new StickersData { MaxStickerIndex = (ushort)last };
}
