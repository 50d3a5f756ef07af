/*
 * Defines the client's requests about buildings, one class for each command path. Set-only
 * properties write parameters into the request and so must be set before it is sent; those marked
 * with `JsonProperty` are filled from the reply. Prices and levels aren't sent, because the server
 * works them out with the same rules.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>Tells the server what the rules have just done to a building, so that it can do the same at the same second.</summary>
abstract class CallBuildingsBase(CallContext context, string command) : CallSessionBinded(context, command)
{
    public string Id { set => AddParameter(Wire.Buildings.Id, value); }

    /// <summary>
    /// The invariant culture keeps the number's form independent of the player's language settings.
    /// </summary>
    public int Time { set => AddParameter(Wire.Buildings.Time, value.ToString(CultureInfo.InvariantCulture)); }

    /// <summary>
    /// The server names the building it acted on, which matters most for the main building, whose
    /// id it chooses itself.
    /// </summary>
    [JsonProperty(Wire.Buildings.BuildingId)] public string? BuildingId { get; set; }

    [JsonProperty("message")] public string Message { get; set; } = "";
}

sealed class CallCreate(CallContext context) : CallBuildingsBase(context, Wire.Buildings.Create)
{
    public string StaticId { set => AddParameter(Wire.Buildings.Template, value); }
}

sealed class CallCreateInstantly(CallContext context) : CallBuildingsBase(context, Wire.Buildings.CreateInstantly)
{
    public string StaticId { set => AddParameter(Wire.Buildings.Template, value); }
}

/// <summary>
/// Needs no template, and the server doesn't read an id for it: it uses the main building's id for
/// both.
/// </summary>
sealed class CallCreateMainBuilding(CallContext context) : CallBuildingsBase(context, Wire.Buildings.CreateMainBuilding);

/// <summary>
/// Carries no target level. The server always builds the one after the building's present level.
/// </summary>
sealed class CallLevelUp(CallContext context) : CallBuildingsBase(context, Wire.Buildings.LevelUp);

sealed class CallLevelUpInstantly(CallContext context) : CallBuildingsBase(context, Wire.Buildings.LevelUpInstantly);

sealed class CallCancelLevelUp(CallContext context) : CallBuildingsBase(context, Wire.Buildings.CancelLevelUp);

sealed class CallFinishLevelUp(CallContext context) : CallBuildingsBase(context, Wire.Buildings.FinishLevelUp);

sealed class CallFinishLevelUpInstantly(CallContext context) : CallBuildingsBase(context, Wire.Buildings.FinishLevelUpInstantly);

sealed class CallProduce(CallContext context) : CallBuildingsBase(context, Wire.Buildings.Produce);

sealed class CallBoost(CallContext context) : CallBuildingsBase(context, Wire.Buildings.Boost);

sealed class CallCollect(CallContext context) : CallBuildingsBase(context, Wire.Buildings.Collect)
{
    /// <summary>
    /// The amount that the server collected by its own reckoning. It stays 0 if the reply doesn't
    /// carry it.
    /// </summary>
    [JsonProperty(Wire.Buildings.Collected)] public int ProductionValue { get; set; }
}
