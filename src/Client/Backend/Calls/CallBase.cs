using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>
/// One request to the backend. Get it from `CallFactory`, set its parameters, and call `Call` once. The reply fills the members marked
/// `[JsonProperty]`. If such a member holds a shared model, the reply updates that model in place.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class CallBase(CallContext context, string command)
{
    public enum ePriority { PRIORITY_NORMAL, PRIORITY_URGENT, PRIORITY_NOW }

    public enum eResult { RESULT_FATAL_ERROR, RESULT_OK, RESULT_CALL_ERROR }

    Action<CallBase>? _onOk, _onFail;

    public string Command => command;

    /// <summary>Identifies the call. It stays the same on every try, so that the server acts only once even if its reply is lost.</summary>
    public string CallId { get; } = context.Chance.NextHex(32);

    public virtual ePriority Priority => ePriority.PRIORITY_NORMAL;

    /// <summary>How often the call is tried, the first time included. The pause before each further try grows.</summary>
    public virtual int Tries => 3;

    /// <summary>True for a call that the player didn't ask for. No screen waits for it, and its failure isn't shown.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>The parameters by name, in the order in which they were first set.</summary>
    public OrderedDictionary<string, object?> CallParameters { get; } = [];

    public int LeftTries { get; internal set; }

    [JsonProperty(Wire.Result)] public int Result { get; set; }

    [JsonProperty(Wire.ErrorCode)] public int ErrorCode { get; set; } = -1;

    public bool Succeeded => Result == (int)eResult.RESULT_OK;

    /// <summary>True if the server failed and changed nothing, so that the same call may succeed later.</summary>
    internal bool HasChangedNothing => Result == (int)eResult.RESULT_FATAL_ERROR
        && ErrorCode is ErrorCodes.UnexpectedException or >= GameErrorCodes.StorageFull and <= GameErrorCodes.StorageDamaged;

    protected CallContext Context => context;

    /// <summary>Corrects the client's clock if the server refused its time. Returns true if the call should be sent again.</summary>
    internal virtual bool TryCorrectClock() => false;

    /// <summary>The unchanged text of the reply.</summary>
    protected internal string Reply { get; internal set; } = "";

    IServerCallEventsListener? Listener => IsQuiet ? null : context.Listener;

    public void AddParameter(string parameter, object? value) => CallParameters[parameter] = value;

    /// <summary>Adds a list or dictionary as a string of JSON. As a plain parameter, it would also contain its type's name.</summary>
    public void AddJsonParameter(string parameter, object value) => AddParameter(parameter, context.Json.SerializeObject(value));

    public virtual void Call(Action<CallBase>? actionOnOk = null, Action<CallBase>? actionOnFail = null)
    {
        AddParameter(Wire.Version, context.GameSettings.APP_VERSION);
        AddParameter("protocol_version", Protocol.Version);
        AddParameter("os", "ANDROID");
        AddParameter("time_zone_diff", context.ServerTime.GetHoursDifferenceWithServer());
        (_onOk, _onFail) = (actionOnOk, actionOnFail);
        Listener?.OnServerCallStart(this);
        context.Engine.AddNewCall(this);
    }

    internal void ProcessResult()
    {
        if (Succeeded)
        {
            OnTerminatedOk();
            return;
        }

        var anotherDevice = ErrorCode == ErrorCodes.ResultSessionAnotherDevice;
        if (anotherDevice) context.Bus.Notify(new OnCallAnotherDeviceError(this));
        Report(anotherDevice ? "RESULT 2 ANOTHER DEVICE SESSION" : "RESULT 2 ON CALL " + command);
        if (!anotherDevice || !context.KernelSettings.BlockCallOnInvalidSession) OnTerminatedFail();
    }

    /// <summary>Returns true for a parameter to keep out of logs and analytics, besides those that `PrivateData` lists.</summary>
    protected internal virtual bool IsPrivateParameter(string parameter) => false;

    /// <summary>Called when the call has succeeded. Override it to use the reply before any listener or callback is called.</summary>
    protected virtual void OnTerminatedOk()
    {
        context.Bus.Notify(new OnCallBaseOk(this));
        Listener?.OnServerCallFinished(this, true);
        _onOk?.Invoke(this);
    }

    protected virtual void OnTerminatedFail()
    {
        Listener?.OnServerCallFinished(this, false);
        _onFail?.Invoke(this);
    }

    void Report(string name)
    {
        try
        {
            var shown = CallParameters.Where(parameter => !PrivateData.IsPrivate(parameter.Key, this))
                .ToDictionary(parameter => parameter.Key, parameter => Convert.ToString(parameter.Value, CultureInfo.InvariantCulture));
            context.Analytics.SendEvent(new ErrorEvent(name, ESeverity.Warning, context.Json.SerializeObject(shown)));
        }
        catch (Exception error)
        {
            Gorvash.Log.Error($"#Calls# The failure of {command} could not be reported", error);
        }
    }
}

/// <summary>A call of a signed-in player. Its reply may also contain the player's account and all tables that have changed.</summary>
public abstract class CallSessionBinded(CallContext context, string command) : CallBase(context, command)
{
    int _corrections;

    [JsonProperty(Wire.Player)] public UserModel Player => Context.Player;

    [JsonProperty(Wire.DynamicData)] public IGameDynamicModel DynamicData => Context.DynamicData;

    /// <summary>The server's time, in Unix seconds. The server sends it only if it refuses the client's time.</summary>
    [JsonProperty(Wire.SignIn.TimeReference)] public int TimeReference { get; set; }

    public override void Call(Action<CallBase>? actionOnOk = null, Action<CallBase>? actionOnFail = null)
    {
        AddParameter(Wire.Session, Context.ServerSettings.Session);
        base.Call(actionOnOk, actionOnFail);
    }

    /// <summary>
    /// Sets the client's clock to the server's time. Works up to `Tries` times, since the server's clock may change again in the meantime.
    /// This doesn't count as a try.
    /// </summary>
    internal override bool TryCorrectClock()
    {
        if (_corrections == Tries || ErrorCode != GameErrorCodes.InvalidTime || TimeReference == 0) return false;

        _corrections++;
        Context.ServerTime.ServerReferenceTime = TimeReference;
        AddParameter(Wire.Time, TimeReference);
        return true;
    }
}

/// <summary>Shows whether the server can be reached. It needs no session.</summary>
public sealed class CallEcho(CallContext context) : CallBase(context, Wire.Echo.Path)
{
    /// <summary>A quiet echo is a single try that skips the queue, because the next one comes soon.</summary>
    public override ePriority Priority => IsQuiet ? ePriority.PRIORITY_NOW : ePriority.PRIORITY_NORMAL;

    public override int Tries => IsQuiet ? 1 : base.Tries;

    public string Voice { set => AddParameter(Wire.Echo.Voice, value); }

    [JsonProperty(Wire.Echo.Message)] public string Message { get; set; } = "";
}
