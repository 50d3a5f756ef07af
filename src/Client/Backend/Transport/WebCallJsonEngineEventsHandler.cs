/*
 * Turns the call engine's events on the global bus into analytics events. Initialize subscribes
 * the handlers and Dispose removes the same ones, so an event type added to one list belongs in
 * the other too. Each try of a call raises its own start, but a result comes only when no further
 * try follows, so starts can outnumber results. A call whose request can't be built reports a
 * client error without any start.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>Reports each call's start and result to analytics.</summary>
sealed class WebCallJsonEngineEventsHandler(
    IMessageBusGlobalSubscriber bus,
    IAnalyticsProvider analytics,
    IJsonSystem json,
    IAssertionSystem assertion) : IInitializable, IDisposable
{
    public void Initialize()
    {
        bus.SubscribeToGlobalBus<CallStartedEvent>(OnCallStarted);
        bus.SubscribeToGlobalBus<CallSuccessEvent>(OnCallSuccess);
        bus.SubscribeToGlobalBus<CallServerErrorEvent>(OnCallServerError);
        bus.SubscribeToGlobalBus<CallClientErrorEvent>(OnCallClientError);
        bus.SubscribeToGlobalBus<CallProxyErrorEvent>(OnCallProxyError);
    }

    public void Dispose()
    {
        bus.UnSubscribeFromGlobalBus<CallStartedEvent>(OnCallStarted);
        bus.UnSubscribeFromGlobalBus<CallSuccessEvent>(OnCallSuccess);
        bus.UnSubscribeFromGlobalBus<CallServerErrorEvent>(OnCallServerError);
        bus.UnSubscribeFromGlobalBus<CallClientErrorEvent>(OnCallClientError);
        bus.UnSubscribeFromGlobalBus<CallProxyErrorEvent>(OnCallProxyError);
    }

    void OnCallStarted(CallStartedEvent started)
    {
        var call = started.Call;
        Send(NameOf(call), "Sent", PrivateData.Hide(json.SerializeObject(call.CallParameters), call), "Started");
    }

    void OnCallSuccess(CallSuccessEvent success) =>
        Send(NameOf(success.Call), "Received", PrivateData.Hide(success.Reply, success.Call), "Success");

    void OnCallServerError(CallServerErrorEvent error)
    {
        var (call, code, reply) = error;
        if (WebCallJsonEngine.IsSuccessCode(code)) return;
        // Both ends of the range count. These codes cause neither an assertion nor an analytics
        // event.
        if (code is >= ErrorCodes.SocialNetworkLinkNone and <= ErrorCodes.SocialNetworkLinkDoesNotExist) return;

        assertion.IsEqual(0, code, $"Server call {call.Command} failed with error {error.ErrorId}.", EErrorMode.OnFalse);
        // Failures are grouped by error, so the error's name becomes the event's name and the call
        // moves to the last category, as in Server, Calls, Server Failure, QUESTS_CLAIM.
        var name = ErrorCodesInverse.GetStringFromCode(code, "Unknown");
        Send(name, "Received", PrivateData.Hide(reply, call), "Server Failure", NameOf(call));
    }

    void OnCallClientError(CallClientErrorEvent error)
    {
        var (call, exception, _) = error;
        var reply = PrivateData.Hide(error.Reply, call);
        // Two events go out for one failure: this one carries the exception and its stack trace,
        // the next puts the failure beside the call's other results. The reply is empty if the
        // request was never sent.
        analytics.SendEvent(new ErrorEvent("CLIENT_ERROR_" + call.Command, ESeverity.Critical,
            $"Client failed to process reply for call {call.Command}.\nException:{PrivateData.Hide(exception)}\n"
            + $"Stack Trace:\n{exception.StackTrace}\nReply:\n{reply}"));
        Send(NameOf(call), "Received", reply, "Client Critical Failure");
    }

    void OnCallProxyError(CallProxyErrorEvent error)
    {
        assertion.IsEqual(0, error.ErrorCode, $"Server call {error.Call.Command} failed due to proxy or ISP error.", EErrorMode.OnFalse);
        Send(error.ErrorId, "Received", error.Reply, "Proxy Error", NameOf(error.Call));
    }

    void Send(string name, string key, string text, params string[] categories) =>
        analytics.SendEvent(new DesignEvent(name, new Dictionary<string, string> { [key] = text }, ["Server", "Calls", .. categories]));

    /// <summary>Returns a call's name for analytics, such as QUESTS_CLAIM for "/Quests/Claim".</summary>
    static string NameOf(CallBase call)
    {
        // Only one leading underscore goes, so "Quests/Claim" and "/Quests/Claim" share a name.
        var name = call.Command.Replace('/', '_').ToUpperInvariant();
        return name.StartsWith('_') ? name[1..] : name;
    }
}
