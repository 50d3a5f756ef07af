/*
 * Asks the server for the public data of one player and hands back either that data or an error
 * code. UserInspectService sets the user id and the quiet flag on a UserInspectCall, and the
 * callbacks read the outcome from the same call object.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Fetches what anybody may know of a player.</summary>
public sealed class UserInspectService(CallFactory calls)
{
    /// <summary>A failure hands over its error code.</summary>
    public void Inspect(string userId, Action<UserInspectDynamicData> onSuccess, Action<int>? onFailure = null, bool isQuiet = false) =>
        calls.Send<UserInspectCall>(
            call => (call.UserId, call.IsQuiet) = (userId, isQuiet),
            call => onSuccess(call.Inspected),
            call => onFailure?.Invoke(call.ErrorCode));
}

sealed class UserInspectCall(CallContext context) : CallSessionBinded(context, Wire.InspectUser.Path)
{
    public string UserId { set => AddParameter(Wire.InspectUser.User, value); }

    /// <summary>
    /// Has no setter, so Json.NET can only fill the instance made here.
    /// </summary>
    [JsonProperty(Wire.InspectUser.Inspected)] public UserInspectDynamicData Inspected { get; } = new();
}

sealed class UserInspectInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) => builder.RegisterType<UserInspectService>().SingleInstance();
}
