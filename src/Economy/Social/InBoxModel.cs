using Newtonsoft.Json;
using R3;

namespace Gorvash.Economy;

/// The messages that the server holds for the player.
public sealed class InBoxModel
{
    [JsonProperty("last_refresh")] public int LastRefresh { get; set; }

    [JsonProperty("messages", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, Message> Messages { get; set; } = [];

    readonly ReactiveProperty<int> _count = new();

    [JsonProperty("message_count")]
    public int MessageCount { get => _count.Value; set => _count.Value = value; }

    /// Tells the number of messages now and whenever it changes.
    public IDisposable SubscribeToClaimed(Action<int> handler) => _count.Subscribe(handler);
}
