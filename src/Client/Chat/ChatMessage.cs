using Newtonsoft.Json;

namespace Gorvash.Client;

/// What a channel carries, as JSON.
public sealed class ChatMessage
{
    /// A unique name. In a received message it is the real sender's, whatever the JSON said.
    public string SenderId { get; set; } = "";

    public string MessageText { get; set; } = "";

    /// The server's time at sending, in Unix seconds.
    public int TimeStamp { get; set; }

    /// The server's, and higher than those of all that was said before, in whichever channel. 0 for what didn't come through the chat.
    [JsonIgnore] public long Number { get; set; }
}

public sealed record MessagesHistoryModel(string EncodedMessage, ChatMessage DecodedMessage);

public static class ChatText
{
    /// One line, without the invisible marks that turn the text around them backwards. It may be empty.
    public static string Plain(string text) =>
        string.Concat(text.Where(letter => !ForcesDirection(letter)).Select(letter => BreaksLine(letter) ? ' ' : letter)).Trim();

    static bool ForcesDirection(char letter) => letter is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    static bool BreaksLine(char letter) => char.IsControl(letter) || letter is '\u2028' or '\u2029';
}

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

    /// How long until the client asks for the channel again. None while it waits for an answer.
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
