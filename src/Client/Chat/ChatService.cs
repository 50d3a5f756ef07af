using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using R3;

namespace Gorvash.Client;

/// <summary>
/// Channels with their histories, and private commands. Whoever shows them listens to the events in ChatEvents.cs.
/// A channel stays wanted until it is unsubscribed: after a drop, or in a party's new room, it is joined again by itself.
/// </summary>
public sealed partial class ChatService(
    ChatClient client,
    ChatSettings settings,
    UserModel user,
    IGameStaticModel gameData,
    ServerTimeController time,
    IJsonSystem json,
    CallFactory calls,
    CoreServerSettings server,
    IMessageBusGlobalSubscriber bus) : IGameService
{
    public const string DEFAULT_NICK = "guest";

    readonly OrderedDictionary<string, ChatChannel> _channels = [];
    IDisposable? _nickWatch;
    bool _wasServerAway;

    public GameFeature Feature => GameFeature.Chat;

    public bool IsConnected => client.IsConnected;

    /// <summary>It is looked for until it is back, and there are no friends, parties or matches meanwhile. A server inside the game goes nowhere.</summary>
    public bool IsServerAway => client.IsServerAway && !server.IsForOneOnly;

    string Nick => user.Nick.Value;

    int MaxHistory => gameData.GetConfiguration()?.max_history_messages ?? 0;

    public void Initialize()
    {
        client.Connected += OnConnected;
        client.Disconnected += OnDisconnected;
        client.Reported += OnReport;
        bus.Subscribe<LoginOkEvent>(OnLogin);
        bus.Subscribe<CallSuccessEvent>(OnServerAnswered);
        SubscribeToChannel(settings.ChatRegion);

        // Connects now, and again whenever the player gets another name.
        _nickWatch = user.Nick.Where(nick => nick != DEFAULT_NICK).Subscribe(_ => Connect());
    }

    public void Tick(float deltaTime)
    {
        client.Tick(deltaTime);
        if (_wasServerAway != IsServerAway) bus.Notify(new ServerAwayEvent(_wasServerAway = IsServerAway));
        foreach (var (name, channel) in _channels)
            if ((channel.SecondsToRetry -= deltaTime) <= 0) AskFor(name, channel);
    }

    /// <summary>The session ends with a restart, and the connection with it.</summary>
    public void Dispose()
    {
        _nickWatch?.Dispose();
        bus.UnSubscribe<LoginOkEvent>(OnLogin);
        bus.UnSubscribe<CallSuccessEvent>(OnServerAnswered);
        client.Connected -= OnConnected;
        client.Disconnected -= OnDisconnected;
        client.Reported -= OnReport;
        client.Dispose();
        _channels.Clear();
    }

    public void Connect() => client.Connect();

    public void Disconnect() => client.Disconnect();

    public void SubscribeToChannel(string channel, int? history = null)
    {
        var known = Channel(channel);
        var wasWanted = known.WantedHistory is not null;
        known.WantedHistory = history ?? MaxHistory;
        if (!wasWanted || known.SecondsToRetry is not null) AskFor(channel, known);
    }

    public void UnsubscribeToChannel(string channel)
    {
        if (Find(channel) is not { WantedHistory: not null } known) return;

        known.WantedHistory = null;
        client.Send(new ChatRequest.Unsubscribe(channel));
    }

    /// <summary>
    /// Whether it went out: not if it is empty or too long, or the player is not in the channel.
    /// A `ChatMessageSentEvent` or a `ChatMessageLostEvent` follows. Here and below, no channel means the region's.
    /// </summary>
    public bool PublishMessage(string text, string? channel = null)
    {
        channel ??= settings.ChatRegion;
        if (!IsFit(text) || Find(channel) is not { IsSubscribed: true } known) return false;

        var message = new ChatMessage { SenderId = Nick, MessageText = text, TimeStamp = time.GetServerTimestamp() };
        if (!client.Send(new ChatRequest.Publish(channel, json.SerializeObject(message)))) return false;

        known.Unconfirmed.Enqueue(text);
        return true;
    }

    /// <summary>Whether it went out. It is lost if the receiver, a unique name, is not there.</summary>
    public bool SendPrivateCommand(string reciever, string command) => client.Send(new ChatRequest.SendPrivate(reciever, command));

    /// <summary>Newest first.</summary>
    public IReadOnlyList<MessagesHistoryModel> GetMessageHistory(string? channel = null) => Find(channel)?.History ?? [];

    /// <summary>Newest first.</summary>
    public List<ChatMessage> GetChannelMessages(string? channel = null) =>
        [.. GetMessageHistory(channel).Select(entry => entry.DecodedMessage)];

    public ChatMessage? GetLastMessage(string? channel = null) => GetMessageHistory(channel).FirstOrDefault()?.DecodedMessage;

    public IReadOnlyList<string> GetConnectedUsers(string channel) => Find(channel)?.Users ?? [];

    public int GetConnectedUsersAmount(string channel) => GetConnectedUsers(channel).Count;

    public bool IsUserConnectedToChannel(string channel, string nick) => GetConnectedUsers(channel).Contains(nick);

    /// <summary>Takes in encoded messages that did not come through the chat, by channel and oldest first.</summary>
    public void ProcessMessageHistory(IReadOnlyDictionary<string, string[]>? histories)
    {
        foreach (var (name, texts) in histories?.AsEnumerable() ?? [])
        {
            var entries = texts.Select(Decode).OfType<MessagesHistoryModel>().ToList();
            foreach (var entry in entries) Channel(name).Add(entry, MaxHistory);
            if (entries is not [])
                bus.Notify(new ChatMessageReceivedEvent(name, entries.ConvertAll(entry => entry.DecodedMessage), AreHistory: true));
        }
    }

    /// <summary>Leaves an encoded message in the channel's history without publishing it.</summary>
    public void SendMessageToServer(string channel, string message) => calls.Send<CallAddMessage>(
        call => (call.Message, call.Channel) = (message, channel),
        _ => Log.Info("RELAY CHAT: Message sent to the server."),
        _ => Log.Warn("RELAY CHAT: Error sending message to the server"));

    void OnLogin(LoginOkEvent _) => Connect();

    void OnServerAnswered(CallSuccessEvent _) => client.TryNow();

    void AskFor(string name, ChatChannel channel)
    {
        channel.SecondsToRetry = null;
        if (channel.WantedHistory is not { } history || !IsConnected) return;
        if (!client.Send(new ChatRequest.Subscribe(name, history, channel.LastNumber))) channel.SecondsToRetry = settings.ReconnectTime;
    }

    bool IsFit(string text) => text.Length <= settings.MaxMessageLength && ChatText.Plain(text) != "";

    ChatChannel? Find(string? name) => _channels.GetValueOrDefault(name ?? settings.ChatRegion);

    ChatChannel Channel(string name) => Find(name) ?? (_channels[name] = new ChatChannel());
}

sealed class CallAddMessage(CallContext context) : CallSessionBinded(context, Wire.AddChatMessage.Path)
{
    public string Message { set => AddParameter(Wire.AddChatMessage.Message, value); }

    public string Channel { set => AddParameter(Wire.AddChatMessage.Channel, value); }
}

public sealed class CallGetHistory(CallContext context) : CallSessionBinded(context, Wire.GetChatHistory.Path)
{
    public string Channel { set => AddParameter(Wire.GetChatHistory.Channel, value); }

    [JsonProperty(Wire.GetChatHistory.History)] public string[] ChatHistory { get; set; } = [];
}

sealed class ChatModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ChatSettings>().SingleInstance();
        builder.RegisterType<ChatClient>().SingleInstance();
        builder.RegisterType<ChatService>().AsSelf().As<IGameService>().SingleInstance();
    }
}
