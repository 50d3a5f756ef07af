using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// <summary>What a connection to the relay is for. Rooms disconnect after a match and chat stays, so each has its own.</summary>
public enum RelayService
{
    Rooms,
    Chat,
}

/// <summary>Why the relay turns a request or a connection away. The numbers go over the wire.</summary>
public enum RelayRefusal : byte
{
    BadTicket = 1,
    Malformed,
    TooMuch,
    SignedInElsewhere,
    ServerStopped,
    NotNow,
    NotAllowed,
    NoSuchRoom,
    RoomExists,
    RoomFull,
    RelayFull,
    Silent,
}

/// <summary>What the request to connect holds. Only equal versions meet.</summary>
public sealed record RelayGreeting(string Ticket, RelayService Service, string Version);

/// <summary>How relay and clients talk. Everything but a match's own packets is JSON.</summary>
public static class RelayProtocol
{
    /// <summary>Requests, reports and room events, reliably and in one order.</summary>
    public const byte RequestChannel = 0;

    /// <summary>A match's messages. Its inputs and ticks go unreliably, on no channel.</summary>
    public const byte MatchChannel = 1;

    /// <summary>
    /// A client that has left a room says so on the match channel too, so that what comes late from there can't be taken for the next
    /// room's. No match message begins like this.
    /// </summary>
    public static readonly byte[] LeftRoomMark = [0];

    /// <summary>While players look for a match, each game shows now and then that it runs, unreliably. The transport would answer for one that hangs.</summary>
    public static readonly byte[] StillHereMark = [1];

    public const byte ChannelCount = 2;
    public const int MaxFragments = 10;

    /// <summary>So long a line may be silent before the match that its player searches or prepares goes on without them. Others have time.</summary>
    public static readonly TimeSpan ShortSilence = TimeSpan.FromSeconds(5);

    /// <summary>
    /// In a match and in a party, a line that drops may come back: a laptop that changes its network needs ten seconds, a router that
    /// dials anew a minute.
    /// </summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(60);

    /// <summary>A client knocks twice a second. So a search outlasts a line that drops for some seconds just as it begins.</summary>
    public const int MostKnocks = 20;

    public const int MaxPlayers = 4;

    /// <summary>The room property by which rooms are searched.</summary>
    public const string PARAM_MMR_KEY = "C0";

    /// <summary>The player property that has to be the sender's account id.</summary>
    public const string PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID = "external_id";

    /// <summary>The player properties of the hero, its trophies and its level. The match is made of them, so before it the relay puts them right.</summary>
    public const string HeroProperty = "selected_character", EloProperty = "elo", HeroLevelProperty = "selected_character_level";

    static readonly JsonSerializerOptions Strict = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        MaxDepth = 8,
    };

    /// <summary>The chat only connects anew, and nothing is lost.</summary>
    public static TimeSpan PatienceOf(RelayService service) => service == RelayService.Chat ? ShortSilence : LongestSilence;

    public static byte[] Encode<T>(T message) => JsonSerializer.SerializeToUtf8Bytes(message, Strict);

    /// <summary>None for bytes that are no such message.</summary>
    public static T? Decode<T>(ReadOnlySpan<byte> bytes) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(bytes, Strict);
        }
        catch (Exception error) when (error is JsonException or NotSupportedException or InvalidOperationException)
        {
            return null;
        }
    }
}
