using Gorvash.Economy;
using Newtonsoft.Json;
using static Gorvash.Economy.ChatReport;

namespace Gorvash.Client;

public sealed partial class ChatService
{
    void OnConnected()
    {
        foreach (var (name, channel) in _channels) AskFor(name, channel);
    }

    void OnDisconnected()
    {
        foreach (var (name, channel) in _channels.ToArray())
        {
            MarkLeft(name, channel);
            while (channel.Unconfirmed.Count > 0) OnLost(name);
        }

        bus.Notify(new ChatDisconnectEvent());
    }

    void OnReport(ChatReport report)
    {
        switch (report)
        {
            case Subscribed(var name, var users): OnSubscribed(name, users); break;
            case Unsubscribed(var name, var code): OnUnsubscribed(name, code); break;
            case UserSubscribed(var name, var other): OnUser(name, other, isConnected: true); break;
            case UserUnsubscribed(var name, var other): OnUser(name, other, isConnected: false); break;
            case Messages(var name, var lines, var areHistory): OnMessages(name, lines, areHistory); break;
            case PublishRefused(var name, _): OnLost(name); break;
        }
    }

    void OnSubscribed(string name, IReadOnlyList<string> users)
    {
        var channel = Channel(name);
        channel.IsSubscribed = true;
        channel.Users.Clear();
        channel.Users.AddRange(users);
        Log.Info("#RELAY CHAT#: Subscribed to channel " + name);
        bus.Notify(new ChatConnectEvent());
        bus.Notify(new OnUserConnectedToChannel(name, Nick, IsConnected: true, users.Count));
    }

    void OnUnsubscribed(string name, RelayRefusal? code)
    {
        var channel = Channel(name);
        if (code is not null) channel.SecondsToRetry = settings.ReconnectTime;
        MarkLeft(name, channel);
    }

    void MarkLeft(string name, ChatChannel channel)
    {
        if (!channel.IsSubscribed) return;

        channel.IsSubscribed = false;
        channel.Users.Clear();
        Log.Info("#RELAY CHAT#: Unsubscribed from channel " + name);
        bus.Notify(new OnUserConnectedToChannel(name, Nick, IsConnected: false, TotalUsers: 0));
    }

    void OnUser(string name, string other, bool isConnected)
    {
        var users = Channel(name).Users;
        if (isConnected) users.Add(other);
        else users.Remove(other);

        Log.Info($"#RELAY CHAT#: {other} {(isConnected ? "subscribed to" : "unsubscribed from")} channel {name}");
        bus.Notify(new OnUserConnectedToChannel(name, other, isConnected, users.Count));
    }

    /// <summary>
    /// Adds messages to a channel's history. The player's own messages are added here too, when the server
    /// sends them back: so a lost message never looks sent, and all players see the same order.
    /// </summary>
    void OnMessages(string name, IReadOnlyList<ChatLine> lines, bool areHistory)
    {
        var channel = Channel(name);
        var received = new List<ChatMessage>();
        foreach (var line in lines)
        {
            channel.LastNumber = line.Number;
            if (Decode(line.Text) is not { DecodedMessage: var message } entry) continue;

            (message.SenderId, message.Number) = (line.Sender, line.Number);
            channel.Add(entry, MaxHistory);
            if (line.Sender != Nick) received.Add(message);
            else if (channel.Unconfirmed.TryDequeue(out _)) bus.Notify(new ChatMessageSentEvent(name, message));
        }

        Log.Info("#RELAY CHAT#: New message recieved from channel " + name);
        if (received is not []) bus.Notify(new ChatMessageReceivedEvent(name, received, areHistory));
    }

    void OnLost(string name)
    {
        if (Channel(name).Unconfirmed.TryDequeue(out var text)) bus.Notify(new ChatMessageLostEvent(name, text));
    }

    /// <summary>Returns null for a message that is empty, too long or unreadable. The game itself never sends one.</summary>
    MessagesHistoryModel? Decode(string encoded)
    {
        var message = new ChatMessage();
        try
        {
            json.PopulateObject(encoded, message);
        }
        catch (Exception error) when (error is JsonException or ArgumentException or InvalidCastException or OverflowException)
        {
            message.MessageText = "";
        }

        if (message.MessageText is null || !IsFit(message.MessageText))
        {
            Log.Warn("#RELAY CHAT#: Ignored a message that is empty, too long or no message at all");
            return null;
        }

        message.MessageText = ChatText.Plain(message.MessageText);
        return new MessagesHistoryModel(encoded, message);
    }
}
