using Newtonsoft.Json;

namespace Gorvash.Shell;

static class MessageTexts
{
    const string DefaultSheet = "MESSAGES";

    /// <summary>Returns the text in the player's language, or in the home language if the server sent no such translation.</summary>
    public static string GetText(this TextType text, Texts texts)
    {
        if (!text.Translate) return text.In(texts.Language) ?? text.In(Texts.HomeLanguage) ?? "";
        if (string.IsNullOrEmpty(text.Key))
        {
            Log.Info("#InBox# The translation key of the title is empty or null, but the 'translate' field is set to true.");
            return "";
        }

        return text.Key.Split('/') is [var sheet, var key, ..] ? texts.In(sheet).Get(key) : texts.In(DefaultSheet).Get(text.Key);
    }

    // The server writes "PT_BR" where the folders of texts say "pt-br".
    static string? In(this TextType text, string language) =>
        text.Translations.GetValueOrDefault(language.Replace('-', '_').ToUpperInvariant());
}

/// <summary>The player's messages. Only the server makes and removes them: the inbox changes with its replies.</summary>
interface IInBoxSystem
{
    void Refresh(Action<CallInBoxRefresh>? onOk = null, Action<CallInBoxRefresh>? onFail = null);

    void Delete(string messageId, Action<CallInBoxDelete>? onOk = null, Action<CallInBoxDelete>? onFail = null);

    /// <summary>Claims a message's prizes, which are in the call that `onOk` gets.</summary>
    void Claim(string messageId, Action<CallInBoxClaim>? onOk = null, Action<CallInBoxClaim>? onFail = null);

    List<string> GetMessagesIds();

    /// <summary>Returns the ids of the messages in the order in which they expire.</summary>
    List<string> GetSortedMessagesIds();

    int GetMessageCount();

    Message? GetMessage(string id);
}

sealed class CoreInBoxSystem(IGameDynamicModel dynamicModel, CallFactory callFactory) : IInBoxSystem
{
    Dictionary<string, Message> Messages => dynamicModel.Inbox?.Messages ?? [];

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
        if (!Messages.TryGetValue(id, out var message) && dynamicModel.Inbox is not null)
            Log.Error($"#InBox# The InBoxModel does not contains a message with key: {id}");
        return message;
    }
}

sealed class CallInBoxRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshInBox.Path);

sealed class CallInBoxDelete(CallContext context) : CallSessionBinded(context, Wire.DeleteMessage.Path)
{
    public string MessageId { set => AddParameter(Wire.DeleteMessage.MessageId, value); }
}

sealed class CallInBoxClaim(CallContext context) : CallSessionBinded(context, Wire.ClaimMessage.Path)
{
    public string MessageId { set => AddParameter(Wire.ClaimMessage.MessageId, value); }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];
}
