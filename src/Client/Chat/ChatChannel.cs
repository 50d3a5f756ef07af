namespace Gorvash.Client;

/// What this client knows of one channel.
sealed class ChatChannel
{
    /// Newest first. It outlasts the subscription.
    public List<MessagesHistoryModel> History { get; } = [];

    /// Of the newest message heard, so that subscribing again repeats none.
    public long LastNumber { get; set; }

    /// How much history to ask for; none when the game does not want to be in the channel.
    public int? WantedHistory { get; set; }

    public bool IsSubscribed { get; set; }

    /// Until it is asked for again; none while an answer is awaited.
    public float? SecondsToRetry { get; set; }

    public List<string> Users { get; } = [];

    /// The player's texts that the server has yet to answer, oldest first.
    public Queue<string> Unconfirmed { get; } = new();

    public void Add(MessagesHistoryModel message, int most)
    {
        History.Insert(0, message);
        if (History.Count > most) History.RemoveAt(History.Count - 1);
    }
}
