using Newtonsoft.Json;
using R3;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RefreshInBox
    {
        public const string Path = "/InBox/Refresh";
    }

    public static class ClaimMessage
    {
        public const string Path = "/InBox/Claim";
        public const string MessageId = "message_id";
    }

    public static class DeleteMessage
    {
        public const string Path = "/InBox/Delete";
        public const string MessageId = "message_id";
    }
}

/// <summary>The messages that the server holds for the player.</summary>
public sealed class InBoxModel
{
    [JsonProperty("last_refresh")] public int LastRefresh { get; set; }

    [JsonProperty("messages", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, Message> Messages { get; set; } = [];

    readonly ReactiveProperty<int> _count = new();

    [JsonProperty("message_count")]
    public int MessageCount { get => _count.Value; set => _count.Value = value; }

    /// <summary>Calls the handler with the number of messages, now and whenever it changes.</summary>
    public IDisposable SubscribeToClaimed(Action<int> handler) => _count.Subscribe(handler);
}

/// <summary>One message of the inbox.</summary>
public sealed class Message
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("from")] public string From { get; set; } = "";
    [JsonProperty("type")] public string TypeName { get; set; } = "";
    [JsonProperty("title")] public TextType Title { get; set; } = new();
    [JsonProperty("body")] public BodyType Body { get; set; } = new();
    [JsonProperty("expiration")] public int Expiration { get; set; }
    [JsonProperty("gacha")] public string Gacha { get; set; } = "";

    [JsonIgnore] public MessageType Type => Enum.GetValues<MessageType>().FirstOrDefault(type => type.ToString() == TypeName);

    public enum MessageType { NONE, MESSAGE, REWARDS, GACHA, FRIEND_REQUEST, MESSAGE_FROM }
}

/// <summary>What a message says and what comes with it.</summary>
public sealed class BodyType
{
    [JsonProperty("text")] public TextType Text { get; set; } = new();
    [JsonProperty("loot")] public GachaPrizesModel[] Loot { get; set; } = [];

    [JsonProperty("extra", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, string> Extra { get; set; } = [];
}

/// <summary>A text of a message: either a key for the client to translate, or the text itself in several languages.</summary>
public sealed class TextType
{
    [JsonProperty("translate")] public bool Translate { get; set; }

    /// <summary>A key of the sheet "MESSAGES", or a sheet, a slash and a key.</summary>
    [JsonProperty("key")] public string Key { get; set; } = "";

    /// <summary>The texts by language. A friend request has its sender here, under "nick", "avatar" and "elo".</summary>
    [JsonProperty("translations", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, string> Translations { get; set; } = [];
}
