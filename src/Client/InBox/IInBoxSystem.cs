using Gorvash.Economy;

namespace Gorvash.Client;

/// The player's messages. Only the server makes and removes them: the inbox changes with its replies.
public interface IInBoxSystem
{
    void Refresh(Action<CallInBoxRefresh>? onOk = null, Action<CallInBoxRefresh>? onFail = null);

    void Delete(string messageId, Action<CallInBoxDelete>? onOk = null, Action<CallInBoxDelete>? onFail = null);

    /// The call comes back with the prizes.
    void Claim(string messageId, Action<CallInBoxClaim>? onOk = null, Action<CallInBoxClaim>? onFail = null);

    List<string> GetMessagesIds();

    /// The one that runs out first comes first.
    List<string> GetSortedMessagesIds();

    int GetMessageCount();

    Message? GetMessage(string id);
}
