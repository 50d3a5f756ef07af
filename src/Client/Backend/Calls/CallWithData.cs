using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// The two models that most replies are poured into.
public sealed record PlayerModels(UserModel Player, IGameDynamicModel Data);

/// A call whose reply brings the account, and those of the player's records that have changed.
public abstract class CallWithData(CallContext context, PlayerModels models, string command)
    : CallWithPlayer(context, models.Player, command)
{
    [JsonProperty("dynamicData")] public IGameDynamicModel DynamicData => models.Data;
}
