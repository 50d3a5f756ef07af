using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>A message in a channel. It is sent as JSON.</summary>
public sealed class ChatMessage
{
    /// <summary>Unique name. In a received message it is the real sender's, set by the server and not read from the JSON.</summary>
    public string SenderId { get; set; } = "";

    public string MessageText { get; set; } = "";

    /// <summary>The server's time at sending, in Unix seconds.</summary>
    public int TimeStamp { get; set; }

    /// <summary>Number from the server. Later messages have higher numbers, in all channels. 0 if it didn't come from the chat.</summary>
    [JsonIgnore] public long Number { get; set; }
}

public sealed record MessagesHistoryModel(string EncodedMessage, ChatMessage DecodedMessage);

public static class ChatText
{
    /// <summary>Returns the text as one line, without invisible characters that reverse its direction. Can return "".</summary>
    public static string Plain(string text) =>
        string.Concat(text.Where(letter => !ForcesDirection(letter)).Select(letter => BreaksLine(letter) ? ' ' : letter)).Trim();

    static bool ForcesDirection(char letter) => letter is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    static bool BreaksLine(char letter) => char.IsControl(letter) || letter is '\u2028' or '\u2029';
}

/// <summary>What this client knows of one channel.</summary>
sealed class ChatChannel
{
    /// <summary>Messages, newest first. They are kept when the player leaves the channel.</summary>
    public List<MessagesHistoryModel> History { get; } = [];

    /// <summary>Number of the newest message received. After rejoining, the client asks only for later ones.</summary>
    public long LastNumber { get; set; }

    /// <summary>Number of earlier messages to ask for when joining. Null if the game doesn't want to be in the channel.</summary>
    public int? WantedHistory { get; set; }

    public bool IsSubscribed { get; set; }

    /// <summary>Seconds until the client tries to join the channel again. Null if no further try is planned.</summary>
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
