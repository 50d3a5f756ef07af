using Gorvash.Lockstep;
using static Gorvash.Economy.ChatReport;

namespace Gorvash.Server;

/// <summary>The relay's chat: channels, and private messages between those who are there. It reads none of what it passes on.</summary>
sealed class ChatHub(ChatArchive archive) : IRelayService
{
    const int LongestName = 80;

    readonly Dictionary<RelayPeer, Talker> _talkers = [];
    readonly Dictionary<(string Version, string Nick), RelayPeer> _byNick = [];
    readonly Dictionary<ChatHistory, ChatChannel> _channels = [];

    /// <summary>Names of the players whose line fell silent, and who haven't come back.</summary>
    readonly HashSet<string> _outOfTouch = [];

    TimeSpan _now;

    public RelayService Kind => RelayService.Chat;

    public bool IsBusy => false;

    public void OnConnected(RelayPeer peer)
    {
        _talkers[peer] = new Talker();
        _byNick[Address(peer, peer.Nick)] = peer;
        _outOfTouch.Remove(UserNameUtils.KeyOf(peer.Nick));
    }

    public void OnRequest(RelayPeer peer, ReadOnlySpan<byte> bytes)
    {
        switch (RelayProtocol.Decode<ChatRequest>(bytes))
        {
            case ChatRequest.Subscribe { Channel.Length: <= LongestName } wish: Subscribe(peer, wish); break;
            case ChatRequest.Publish { Channel.Length: <= LongestName } message: Publish(peer, message); break;
            case ChatRequest.SendPrivate { Receiver.Length: <= LongestName } message: SendPrivate(peer, message); break;
            case ChatRequest.Unsubscribe { Channel: { Length: <= LongestName } name }:
                Leave(peer, name);
                Answer(peer, new Unsubscribed(name));
                break;
            default: peer.Drop(RelayRefusal.Malformed); break;
        }
    }

    public void OnDisconnected(RelayPeer peer)
    {
        foreach (var name in _talkers[peer].Channels.Keys.ToArray()) Leave(peer, name);
        _talkers.Remove(peer);

        // If the player has taken another name, this one may be somebody else's by now.
        var address = Address(peer, peer.Nick);
        if (_byNick.GetValueOrDefault(address) != peer) return;

        _byNick.Remove(address);
        if (!peer.HasHungUp) _outOfTouch.Add(address.Nick);
    }

    public void Update(TimeSpan now, TimeSpan elapsed)
    {
        _now = now;
        foreach (var channel in _channels.Values) ShowOutsidersOut(channel);
    }

    /// <summary>Returns the key under which `_byNick` holds a player. It ignores case, since players type the names by hand.</summary>
    static (string Version, string Nick) Address(RelayPeer asker, string nick) => (asker.Version, UserNameUtils.KeyOf(nick));

    static void Answer(RelayPeer peer, ChatReport report) => peer.Send(report);

    void Subscribe(RelayPeer peer, ChatRequest.Subscribe wish)
    {
        Leave(peer, wish.Channel);
        if (archive.Find(peer.PlayerId, wish.Channel) is not { } history)
        {
            Answer(peer, new Unsubscribed(wish.Channel, RelayRefusal.NotAllowed));
            return;
        }

        if (!_channels.TryGetValue(history, out var channel)) _channels[history] = channel = new ChatChannel(wish.Channel, history);
        _talkers[peer].Channels[wish.Channel] = channel;
        channel.Add(peer, wish);
    }

    void Publish(RelayPeer peer, ChatRequest.Publish message)
    {
        var talker = _talkers[peer];

        // The player may have left the party's room since the last update.
        if (talker.Channels.TryGetValue(message.Channel, out var channel)) ShowOutsidersOut(channel);

        if (!talker.Channels.ContainsKey(message.Channel)) Answer(peer, new PublishRefused(message.Channel, RelayRefusal.NotAllowed));
        else if (!ChatProtocol.IsSmall(message.Text) || !talker.MayPublish(_now))
            Answer(peer, new PublishRefused(message.Channel, RelayRefusal.TooMuch));
        else channel!.Tell(new Messages(channel.Name, [archive.Add(channel.History, peer.Nick, message.Text)]));
    }

    void SendPrivate(RelayPeer peer, ChatRequest.SendPrivate message)
    {
        if (!ChatProtocol.IsSmall(message.Text)) peer.Drop(RelayRefusal.TooMuch);
        else if (_byNick.TryGetValue(Address(peer, message.Receiver), out var receiver))
            Answer(receiver, new PrivateMessage(peer.Nick, message.Text));
        else Answer(peer, new Absent(message.Receiver, _outOfTouch.Contains(UserNameUtils.KeyOf(message.Receiver))));
    }

    void ShowOutsidersOut(ChatChannel channel)
    {
        while (channel.Outsider is { } outsider)
        {
            Leave(outsider, channel.Name);
            Answer(outsider, new Unsubscribed(channel.Name, RelayRefusal.NotAllowed));
        }
    }

    void Leave(RelayPeer peer, string name)
    {
        if (!_talkers[peer].Channels.Remove(name, out var channel)) return;

        channel.Remove(peer);
        if (channel.IsEmpty) _channels.Remove(channel.History);
    }

    sealed class Talker
    {
        Allowance _messages = new(perSecond: 2, burst: 5);

        /// <summary>The player's subscriptions by channel name. At most three: the region's channel and a party's two.</summary>
        public Dictionary<string, ChatChannel> Channels { get; } = [];

        public bool MayPublish(TimeSpan now) => _messages.TryTake(now);
    }
}
