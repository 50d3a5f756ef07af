using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>
/// Sends calls as signed forms, and fills each call from its reply. Calls with `PRIORITY_NOW` are sent at once, and all others one at a
/// time. Tries a call again after a pause if it got no answer, or if the server failed through a fault of its own. Other calls are sent
/// during that pause.
/// </summary>
sealed class WebCallJsonEngine(
    IWebCallScheduler scheduler,
    ISecuritySigner signer,
    CoreServerSettings settings,
    HttpTransport transport,
    IJsonSystem json,
    IMessageBusGlobalSubscriber bus) : Component, IWebCallEngine
{
    const float FirstPause = .5f, LongestPause = 8;

    int _pausing;
    bool _isServerSilent;

    public bool HasCallsAhead => _pausing > 0 || !scheduler.IsEmpty;

    public void AddNewCall(CallBase newCall)
    {
        newCall.LeftTries = newCall.Tries;
        Dispatch(newCall);
    }

    public void Stop()
    {
        scheduler.Clear();
        StopRoutines();
        _pausing = 0;
        StartRoutine(SendQueuedCalls());
    }

    /// <summary>Returns true for error codes that mean success. Each feature has such a code of its own.</summary>
    public static bool IsSuccessCode(int errorCode) =>
        errorCode is ErrorCodes.None or ErrorCodes.BuildingsNone or ErrorCodes.ItemsNone or ErrorCodes.SkillsNone
            or ErrorCodes.InventoryNone or ErrorCodes.CharacterNone or ErrorCodes.CombatLogNone or ErrorCodes.ClanNone
            or 20000 or 20100 or 20200 or 20300 or 20400 or 30100;

    protected override void OnEnabled() => StartRoutine(SendQueuedCalls());

    protected override void OnDisabled() => StopRoutines();

    void Dispatch(CallBase call)
    {
        if (call.Priority == CallBase.ePriority.PRIORITY_NOW) StartRoutine(Try(call));
        else scheduler.AddRequest(call);
    }

    IEnumerator<Wait> SendQueuedCalls()
    {
        while (true)
        {
            yield return Wait.Frame;

            // A separate routine for each call, so that a failing call can't end this loop.
            if (scheduler.GetNextCallToProcess() is { } call) yield return Wait.For(StartRoutine(Try(call)));
        }
    }

    IEnumerator<Wait> Try(CallBase call)
    {
        if (Prepare(call) is not { } request) yield break;

        bus.Notify(new CallStartedEvent(call));
        yield return Wait.For(transport.Send(request, answer =>
        {
            if (answer.Failure is null) HandleReply(call, answer.Text);
            else HandleSilence(call, answer.Failure);
        }));
    }

    HttpRequestMessage? Prepare(CallBase call)
    {
        try
        {
            var data = json.SerializeObject(call.CallParameters);
            var url = settings.ServerURL + (call.Command.StartsWith('/') ? call.Command[1..] : call.Command);
            Log.Info($"#Calls# {url} {PrivateData.Hide(data, call)}");
            return new HttpRequestMessage(HttpMethod.Post, url)
            {
                Content = new FormUrlEncodedContent([new("data", data), new("data2", signer.Sign(data))]),
                Headers = { { Protocol.CallIdHeader, call.CallId } },
            };
        }
        catch (Exception error)
        {
            ReportClientError(call, error, "");
            Fail(call);
            return null;
        }
    }

    /// <summary>Sends a call again after a pause, in case the server is restarting or busy. Returns false after its last try.</summary>
    bool TriesAgain(CallBase call, string reason)
    {
        if (--call.LeftTries <= 0) return false;

        Log.Info($"#Calls# {call.Command} is tried again. {reason}");
        StartRoutine(Pause());
        return true;

        IEnumerator<Wait> Pause()
        {
            _pausing++;
            yield return Wait.Seconds(MathF.Min(LongestPause, FirstPause * MathF.Pow(4, call.Tries - call.LeftTries - 1)));
            _pausing--;
            Dispatch(call);
        }
    }

    void HandleSilence(CallBase call, string reason)
    {
        if (TriesAgain(call, $"It got no answer. {reason}")) return;

        // Warn only once while the server is silent, since the chat keeps trying to connect.
        var message = $"#Calls# {call.Command} got no answer from {settings.Address} in {call.Tries} tries. {reason}";
        if (_isServerSilent) Log.Info(message);
        else Log.Warn(message);
        _isServerSilent = true;
        call.ErrorCode = ErrorCodes.ConnectionError;
        Fail(call);
        bus.Notify(new CallServerErrorEvent(call, call.ErrorCode, ""));
    }

    void HandleReply(CallBase call, string reply)
    {
        call.Reply = reply;
        _isServerSilent = false;
        try
        {
            Log.Info($"#Calls# {call.Command} answered {PrivateData.Hide(reply, call)}");

            // Parse the whole reply first: a truncated one must not half fill the models.
            JsonSystem.ParseObject(reply);
            json.PopulateObject(reply, call);
            if (call.HasChangedNothing && TriesAgain(call, "The server could not do it.")) return;
            if (call.TryCorrectClock())
            {
                Log.Info($"#Calls# {call.Command} is sent again with the server's time.");
                Dispatch(call);
                return;
            }

            if (call.ErrorCode == GameErrorCodes.UnknownCommand) Log.Error($"#Calls# The server does not know {call.Command}.");
            call.ProcessResult();

            if (call.Succeeded || IsSuccessCode(call.ErrorCode)) bus.Notify(new CallSuccessEvent(call, reply));
            else bus.Notify(new CallServerErrorEvent(call, call.ErrorCode, reply));
        }
        catch (Exception error)
        {
            if (error is JsonException && !reply.TrimStart().StartsWith('{')) ReportNonsense(call, reply);
            else ReportClientError(call, error, reply);
            Fail(call);
        }
    }

    void ReportNonsense(CallBase call, string reply)
    {
        var isPage = reply.Contains("<html") || reply.Contains("<HTML");
        Log.Warn($"#Calls# {settings.Address} answered {call.Command} with {(isPage ? "a web page" : "something that is not JSON")}.");
        call.ErrorCode = isPage ? ErrorCodes.ProxyError : ErrorCodes.ConnectionError;
        if (isPage) bus.Notify(new CallProxyErrorEvent(call));
        else bus.Notify(new CallServerErrorEvent(call, call.ErrorCode, reply));
    }

    void ReportClientError(CallBase call, Exception error, string reply)
    {
        if (error is JsonException) Log.Error($"#Calls# The reply to {call.Command} can't be read. {PrivateData.Hide(error)}");
        else Log.Error($"#Calls# The call {call.Command} failed in the client", error);
        bus.Notify(new CallClientErrorEvent(call, error, reply));
    }

    static void Fail(CallBase call)
    {
        try
        {
            call.Result = (int)CallBase.eResult.RESULT_FATAL_ERROR;
            call.ProcessResult();
        }
        catch (Exception error)
        {
            Log.Error($"#Calls# The failure callback of {call.Command} failed too", error);
        }
    }
}

interface ISecuritySigner
{
    /// <summary>Returns a signature of the text. The backend calculates it too, from the text that it receives, and compares.</summary>
    string Sign(string sourceString);

    bool Check(string sourceString, string sign);
}

sealed class CallSecuritySigner(CoreServerSettings settings) : ISecuritySigner
{
    public string Sign(string sourceString) => RequestSignature.Sign(sourceString, settings.ServerHash);

    public bool Check(string sourceString, string sign) => RequestSignature.Check(sourceString, settings.ServerHash, sign);
}

/// <summary>Drops all calls and downloads, so that no answer to the old run arrives in the new one.</summary>
sealed class TaskStopWebCallEngine : Task
{
    [Inject] readonly IWebCallEngine _engine = null!;
    [Inject] readonly IGenericDownloader _downloader = null!;

    protected override void DoStart()
    {
        _engine.Stop();
        _downloader.StopEngine();
        Complete();
    }
}
