using System.Text;
using static Gorvash.Economy.ChatReport;

namespace Gorvash.Server;

/// <summary>One chat channel and its current subscribers.</summary>
sealed class ChatChannel(string name, ChatHistory history)
{
    readonly List<RelayPeer> _subscribers = [];

    public string Name => name;
    public ChatHistory History => history;
    public bool IsEmpty => _subscribers.Count == 0;

    /// <summary>A subscriber who is no longer in the channel's party, or null if there is none.</summary>
    public RelayPeer? Outsider
    {
        get
        {
            if (history.Party is not { } party) return null;

            foreach (var peer in _subscribers)
                if (!party.Members.Contains(peer.PlayerId)) return peer;
            return null;
        }
    }

    public void Add(RelayPeer peer, ChatRequest.Subscribe wish)
    {
        if (history.Party is not null) Tell(new UserSubscribed(name, peer.Nick));
        _subscribers.Add(peer);

        string[] users = history.Party is null ? [peer.Nick] : [.. _subscribers.Select(subscriber => subscriber.Nick)];
        peer.Send<ChatReport>(new Subscribed(name, users));
        foreach (var batch in Batches(history.Lines.Where(line => line.Number > wish.After).TakeLast(wish.History)))
            peer.Send<ChatReport>(new Messages(name, batch, AreHistory: true));
    }

    public void Remove(RelayPeer peer)
    {
        _subscribers.Remove(peer);
        if (history.Party is not null) Tell(new UserUnsubscribed(name, peer.Nick));
    }

    public void Tell(ChatReport report)
    {
        var bytes = RelayProtocol.Encode(report);
        foreach (var peer in _subscribers) peer.Send(bytes, RelayProtocol.RequestChannel);
    }

    /// <summary>Splits lines into batches of about the longest message's size. The transport can't send much longer reports.</summary>
    static IEnumerable<List<ChatLine>> Batches(IEnumerable<ChatLine> lines)
    {
        const int BesideTheText = 64;

        List<ChatLine> batch = [];
        var bytes = 0;
        foreach (var line in lines)
        {
            var size = Encoding.UTF8.GetByteCount(line.Text) + BesideTheText;
            if (batch.Count > 0 && bytes + size > ChatProtocol.LongestText)
            {
                yield return batch;
                (batch, bytes) = ([], 0);
            }

            batch.Add(line);
            bytes += size;
        }

        if (batch.Count > 0) yield return batch;
    }
}
