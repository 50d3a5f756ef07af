using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// A call of a signed-in player. Any reply may bring their account and the tables that have changed, whatever was asked.
public abstract class CallSessionBinded(CallContext context, string command) : CallBase(context, command)
{
    [JsonProperty(Wire.Player)] public UserModel Player => Context.Player;

    [JsonProperty(Wire.DynamicData)] public IGameDynamicModel DynamicData => Context.DynamicData;

    public override void Call(Action<CallBase>? actionOnOk = null, Action<CallBase>? actionOnFail = null)
    {
        AddParameter(Wire.Session, Context.ServerSettings.Session);
        base.Call(actionOnOk, actionOnFail);
    }
}
