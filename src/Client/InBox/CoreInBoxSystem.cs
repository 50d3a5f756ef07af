/*
 * Splits the inbox into reads, answered from the inbox in the dynamic model, and requests, which
 * go out through the call factory. No request edits the model here, so reads show a change only
 * once the model itself has changed.
 */
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

sealed class CoreInBoxSystem(IGameDynamicModel dynamicModel, CallFactory callFactory) : IInBoxSystem
{
    /// <summary>
    /// A missing inbox reads as an empty dictionary, so the id lists come back empty instead of
    /// failing.
    /// </summary>
    Dictionary<string, Message> Messages => dynamicModel.Inbox?.Messages ?? [];

    /// <summary>
    /// The callback types select the call that is sent, here with no parameters to set.
    /// </summary>
    public void Refresh(Action<CallInBoxRefresh>? onOk = null, Action<CallInBoxRefresh>? onFail = null) =>
        callFactory.Send(null, onOk, onFail);

    public void Delete(string messageId, Action<CallInBoxDelete>? onOk = null, Action<CallInBoxDelete>? onFail = null) =>
        callFactory.Send(call => call.MessageId = messageId, onOk, onFail);

    public void Claim(string messageId, Action<CallInBoxClaim>? onOk = null, Action<CallInBoxClaim>? onFail = null) =>
        callFactory.Send(call => call.MessageId = messageId, onOk, onFail);

    public List<string> GetMessagesIds() => [.. Messages.Keys];

    public List<string> GetSortedMessagesIds() => [.. Messages.OrderBy(entry => entry.Value.Expiration).Select(entry => entry.Key)];

    public int GetMessageCount() => dynamicModel.Inbox?.MessageCount ?? 0;

    public Message? GetMessage(string id)
    {
        // A miss is logged only when there is an inbox to search; in both cases the caller gets
        // null.
        if (!Messages.TryGetValue(id, out var message) && dynamicModel.Inbox is not null)
            Log.Error($"#InBox# The InBoxModel does not contains a message with key: {id}");
        return message;
    }
}
