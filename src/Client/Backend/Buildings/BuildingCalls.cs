using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// Tells the server what the rules have just done to a building, so that it can do the same at the same second.
public abstract class CallBuildingsBase(CallContext context, PlayerModels models, string command) : CallWithData(context, models, command)
{
    public string Id { set => AddParameter("Id", value); }

    public int Time { set => AddParameter("Time", value.ToString(CultureInfo.InvariantCulture)); }

    [JsonProperty("buildingId")] public string? BuildingId { get; set; }

    [JsonProperty("message")] public string Message { get; set; } = "";
}

public sealed class CallCreate(CallContext context, PlayerModels models) : CallBuildingsBase(context, models, "BuildingService/Create")
{
    public string StaticId { set => AddParameter("templateId", value); }
}

public sealed class CallCreateInstantly(CallContext context, PlayerModels models)
    : CallBuildingsBase(context, models, "/BuildingService/CreateInstantly")
{
    public string StaticId { set => AddParameter("templateId", value); }
}

public sealed class CallCreateMainBuilding(CallContext context, PlayerModels models)
    : CallBuildingsBase(context, models, "/BuildingService/CreateMainBuilding");

public sealed class CallLevelUp(CallContext context, PlayerModels models) : CallBuildingsBase(context, models, "/BuildingService/LevelUp");

public sealed class CallLevelUpInstantly(CallContext context, PlayerModels models)
    : CallBuildingsBase(context, models, "/BuildingService/LevelUpInstantly");

public sealed class CallCancelLevelUp(CallContext context, PlayerModels models)
    : CallBuildingsBase(context, models, "/BuildingService/CancelLevelUp");

public sealed class CallFinishLevelUp(CallContext context, PlayerModels models)
    : CallBuildingsBase(context, models, "/BuildingService/FinishLevelUp");

public sealed class CallFinishLevelUpInstantly(CallContext context, PlayerModels models)
    : CallBuildingsBase(context, models, "/BuildingService/FinishLevelUpInstantly");

public sealed class CallProduce(CallContext context, PlayerModels models) : CallBuildingsBase(context, models, "/BuildingService/Produce");

public sealed class CallBoost(CallContext context, PlayerModels models) : CallBuildingsBase(context, models, "/BuildingService/Boost");

public sealed class CallCollect(CallContext context, PlayerModels models) : CallBuildingsBase(context, models, "/BuildingService/Collect")
{
    [JsonProperty("productionValue")] public int ProductionValue { get; set; }
}
