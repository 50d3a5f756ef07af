using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>
/// One request to the backend: get it from `CallFactory`, set its parameters, `Call` it, once.
/// The reply is poured into the members marked `[JsonProperty]`. One that holds a shared model updates that model in place.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class CallBase(CallContext context, string command)
{
    public enum ePriority { PRIORITY_NORMAL, PRIORITY_URGENT, PRIORITY_NOW }

    public enum eResult { RESULT_FATAL_ERROR, RESULT_OK, RESULT_CALL_ERROR }

    Action<CallBase>? _onOk, _onFail;

    public string Command => command;

    /// <summary>The same on every try, so that the server acts once even when its reply is lost.</summary>
    public string CallId { get; } = context.Chance.NextHex(32);

    public virtual ePriority Priority => ePriority.PRIORITY_NORMAL;

    /// <summary>How often the call is tried, the first time included. The pause before each further try grows.</summary>
    public virtual int Tries => 3;

    /// <summary>The player did not ask for it: no screen waits for it, and its failure is not shown.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>A parameter that is set again keeps its place.</summary>
    public OrderedDictionary<string, object?> CallParameters { get; } = [];

    public int LeftTries { get; internal set; }

    [JsonProperty(Wire.Result)] public int Result { get; set; }

    [JsonProperty(Wire.ErrorCode)] public int ErrorCode { get; set; } = -1;

    public bool Succeeded => Result == (int)eResult.RESULT_OK;

    /// <summary>The server has failed, and says that the same call may go through later.</summary>
    internal bool HasChangedNothing => Result == (int)eResult.RESULT_FATAL_ERROR
        && ErrorCode is ErrorCodes.UnexpectedException or >= GameErrorCodes.StorageFull and <= GameErrorCodes.StorageDamaged;

    protected CallContext Context => context;

    /// <summary>Puts the client's clock right if the server has refused the time that was sent. True if the same call may go through now.</summary>
    internal virtual bool TryCorrectClock() => false;

    /// <summary>The reply as it came.</summary>
    protected internal string Reply { get; internal set; } = "";

    IServerCallEventsListener? Listener => IsQuiet ? null : context.Listener;

    public void AddParameter(string parameter, object? value) => CallParameters[parameter] = value;

    /// <summary>A list or a map goes as one text that holds its JSON; as a plain parameter it would be wrapped in its type's name.</summary>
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

    /// <summary>Parameters of this command that stay out of logs and analytics, beside those that always do.</summary>
    protected internal virtual bool IsPrivateParameter(string parameter) => false;

    /// <summary>Override it to act on the reply before anybody else hears of it.</summary>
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

/// <summary>A call of a signed-in player. Any reply may bring their account and the tables that have changed, whatever was asked.</summary>
public abstract class CallSessionBinded(CallContext context, string command) : CallBase(context, command)
{
    int _corrections;

    [JsonProperty(Wire.Player)] public UserModel Player => Context.Player;

    [JsonProperty(Wire.DynamicData)] public IGameDynamicModel DynamicData => Context.DynamicData;

    /// <summary>Comes with a refusal of the client's.</summary>
    [JsonProperty(Wire.SignIn.TimeReference)] public int TimeReference { get; set; }

    public override void Call(Action<CallBase>? actionOnOk = null, Action<CallBase>? actionOnFail = null)
    {
        AddParameter(Wire.Session, Context.ServerSettings.Session);
        base.Call(actionOnOk, actionOnFail);
    }

    /// <summary>The server's clock may be set again meanwhile, so this works up to `Tries` times. It doesn't count as a try.</summary>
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
    /// <summary>A quiet one only listens for a sign of life: it waits for nothing, and the next one comes soon.</summary>
    public override ePriority Priority => IsQuiet ? ePriority.PRIORITY_NOW : ePriority.PRIORITY_NORMAL;

    public override int Tries => IsQuiet ? 1 : base.Tries;

    public string Voice { set => AddParameter(Wire.Echo.Voice, value); }

    [JsonProperty(Wire.Echo.Message)] public string Message { get; set; } = "";
}
