using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>What a channel carries, as JSON.</summary>
public sealed class ChatMessage
{
    /// <summary>A unique name. In a received message it is the real sender's, whatever the JSON said.</summary>
    public string SenderId { get; set; } = "";

    public string MessageText { get; set; } = "";

    /// <summary>The server's time at sending, in Unix seconds.</summary>
    public int TimeStamp { get; set; }

    /// <summary>The server's, and higher than those of all that was said before, in whichever channel. 0 for what didn't come through the chat.</summary>
    [JsonIgnore] public long Number { get; set; }
}

public sealed record MessagesHistoryModel(string EncodedMessage, ChatMessage DecodedMessage);

public static class ChatText
{
    /// <summary>One line, without the invisible marks that turn the text around them backwards. It may be empty.</summary>
    public static string Plain(string text) =>
        string.Concat(text.Where(letter => !ForcesDirection(letter)).Select(letter => BreaksLine(letter) ? ' ' : letter)).Trim();

    static bool ForcesDirection(char letter) => letter is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    static bool BreaksLine(char letter) => char.IsControl(letter) || letter is '\u2028' or '\u2029';
}

/// <summary>What this client knows of one channel.</summary>
sealed class ChatChannel
{
    /// <summary>Newest first. It outlasts the subscription.</summary>
    public List<MessagesHistoryModel> History { get; } = [];

    /// <summary>Of the newest message heard, so that subscribing again repeats none.</summary>
    public long LastNumber { get; set; }

    /// <summary>How much history to ask for; none when the game does not want to be in the channel.</summary>
    public int? WantedHistory { get; set; }

    public bool IsSubscribed { get; set; }

    /// <summary>How long until the client asks for the channel again. None while it waits for an answer.</summary>
    public float? SecondsToRetry { get; set; }

    public List<string> Users { get; } = [];

    /// <summary>The player's texts that the server has yet to answer, oldest first.</summary>
    public Queue<string> Unconfirmed { get; } = new();

    public void Add(MessagesHistoryModel message, int most)
    {
        History.Insert(0, message);
        if (History.Count > most) History.RemoveAt(History.Count - 1);
    }
}
