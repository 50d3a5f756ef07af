/*
 * Each command of the building service is a call class of its own, which differs mainly in its
 * path. Its setters write request parameters, and the properties marked `JsonProperty` are filled
 * from the reply. Set the parameters before `Call`, which adds the session and queues the request.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// Tells the server what the rules have just done to a building, so that it can do the same at the same second.
abstract class CallBuildingsBase(CallContext context, string command) : CallSessionBinded(context, command)
{
    /// <summary>
    /// Parameters are stored by name, so setting this twice keeps only the last value.
    /// </summary>
    public string Id { set => AddParameter("Id", value); }

    /// <summary>
    /// Sent as text. The invariant culture keeps the format the same whatever the device's
    /// language.
    /// </summary>
    public int Time { set => AddParameter("Time", value.ToString(CultureInfo.InvariantCulture)); }

    /// <summary>
    /// Remains null if the reply doesn't contain it.
    /// </summary>
    [JsonProperty("buildingId")] public string? BuildingId { get; set; }

    [JsonProperty("message")] public string Message { get; set; } = "";
}

sealed class CallCreate(CallContext context) : CallBuildingsBase(context, "BuildingService/Create")
{
    /// <summary>
    /// The request names this `templateId`, not `StaticId`.
    /// </summary>
    public string StaticId { set => AddParameter("templateId", value); }
}

sealed class CallCreateInstantly(CallContext context) : CallBuildingsBase(context, "/BuildingService/CreateInstantly")
{
    public string StaticId { set => AddParameter("templateId", value); }
}

sealed class CallCreateMainBuilding(CallContext context) : CallBuildingsBase(context, "/BuildingService/CreateMainBuilding");

sealed class CallLevelUp(CallContext context) : CallBuildingsBase(context, "/BuildingService/LevelUp");

sealed class CallLevelUpInstantly(CallContext context) : CallBuildingsBase(context, "/BuildingService/LevelUpInstantly");

sealed class CallCancelLevelUp(CallContext context) : CallBuildingsBase(context, "/BuildingService/CancelLevelUp");

sealed class CallFinishLevelUp(CallContext context) : CallBuildingsBase(context, "/BuildingService/FinishLevelUp");

sealed class CallFinishLevelUpInstantly(CallContext context) : CallBuildingsBase(context, "/BuildingService/FinishLevelUpInstantly");

sealed class CallProduce(CallContext context) : CallBuildingsBase(context, "/BuildingService/Produce");

sealed class CallBoost(CallContext context) : CallBuildingsBase(context, "/BuildingService/Boost");

sealed class CallCollect(CallContext context) : CallBuildingsBase(context, "/BuildingService/Collect")
{
    /// <summary>
    /// Remains 0 if the reply has no `productionValue`.
    /// </summary>
    [JsonProperty("productionValue")] public int ProductionValue { get; set; }
}
