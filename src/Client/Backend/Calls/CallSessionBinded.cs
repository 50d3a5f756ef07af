namespace Gorvash.Client.Backend;

/// A call of a signed-in player.
public abstract class CallSessionBinded(CallContext context, string command) : CallBase(context, command)
{
    public override void Call(Action<CallBase>? actionOnOk = null, Action<CallBase>? actionOnFail = null)
    {
        AddParameter("session", Context.ServerSettings.Session);
        base.Call(actionOnOk, actionOnFail);
    }
}
