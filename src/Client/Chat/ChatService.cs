using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using R3;

namespace Gorvash.Client;

/// <summary>
/// Chat channels with their histories, and private commands to other clients. Screens listen to the events in ChatEvents.cs. The client
/// rejoins a lost channel by itself until `UnsubscribeToChannel` is called: after a lost connection, or in a party's new room.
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

    /// <summary>
    /// True while the server doesn't answer. The client keeps trying to reach it; until then there are no
    /// friends, parties or matches. Always false for a server inside the game that only this player uses.
    /// </summary>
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

    /// <summary>Closes the connection, since a restart also ends the session that it belongs to.</summary>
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
    /// Sends a message to a channel, or to the region's channel if `channel` is null. Returns false if the text is empty or too
    /// long, or the player isn't in the channel. Otherwise a `ChatMessageSentEvent` or a `ChatMessageLostEvent` follows.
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

    /// <summary>Returns whether the command was sent. It is lost if the receiver, a unique name, isn't connected.</summary>
    public bool SendPrivateCommand(string reciever, string command) => client.Send(new ChatRequest.SendPrivate(reciever, command));

    /// <summary>Returns a channel's messages, newest first. Null means the region's channel.</summary>
    public IReadOnlyList<MessagesHistoryModel> GetMessageHistory(string? channel = null) => Find(channel)?.History ?? [];

    /// <summary>Returns a channel's decoded messages, newest first. Null means the region's channel.</summary>
    public List<ChatMessage> GetChannelMessages(string? channel = null) =>
        [.. GetMessageHistory(channel).Select(entry => entry.DecodedMessage)];

    public ChatMessage? GetLastMessage(string? channel = null) => GetMessageHistory(channel).FirstOrDefault()?.DecodedMessage;

    public IReadOnlyList<string> GetConnectedUsers(string channel) => Find(channel)?.Users ?? [];

    public int GetConnectedUsersAmount(string channel) => GetConnectedUsers(channel).Count;

    public bool IsUserConnectedToChannel(string channel, string nick) => GetConnectedUsers(channel).Contains(nick);

    /// <summary>Adds encoded messages that were fetched by a separate call. They are listed by channel, oldest first.</summary>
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
