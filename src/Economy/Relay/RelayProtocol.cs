using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// <summary>
/// What a connection to the relay is for. The one for rooms ends after a match while the one for chat stays, so they are separate.
/// </summary>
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

/// <summary>The content of a request to connect. Players meet only others whose game has the same version.</summary>
public sealed record RelayGreeting(string Ticket, RelayService Service, string Version);

/// <summary>How relay and clients talk to each other. Everything but a match's own packets is JSON.</summary>
public static class RelayProtocol
{
    /// <summary>The channel for requests, reports and room events. They arrive reliably and in order.</summary>
    public const byte RequestChannel = 0;

    /// <summary>The channel for a match's messages. Its inputs and ticks are sent unreliably, without a channel.</summary>
    public const byte MatchChannel = 1;

    /// <summary>
    /// Sent on the match channel by a client that has left a room. What arrives before it belongs to the old room, and can't be taken for
    /// the next room's. No match message begins like this.
    /// </summary>
    public static readonly byte[] LeftRoomMark = [0];

    /// <summary>
    /// Sent unreliably now and then by each game while players look for a match, to show that the game is running. The transport alone
    /// would also answer for a game that hangs.
    /// </summary>
    public static readonly byte[] StillHereMark = [1];

    public const byte ChannelCount = 2;
    public const int MaxFragments = 10;

    /// <summary>
    /// How long a connection may be silent before the match that its player searches or prepares goes on without them. It also applies to
    /// chat; everywhere else it is `LongestSilence`.
    /// </summary>
    public static readonly TimeSpan ShortSilence = TimeSpan.FromSeconds(5);

    /// <summary>
    /// How long a connection may be silent in a match or a party, since it may come back. A laptop that changes its network needs ten
    /// seconds, a router that dials again a minute.
    /// </summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(60);

    /// <summary>
    /// Number of times that a client tries to connect, with half a second in between. So a search for a match succeeds even if the network
    /// fails for some seconds at its start.
    /// </summary>
    public const int MostKnocks = 20;

    public const int MaxPlayers = 4;

    /// <summary>The room property by which rooms are searched.</summary>
    public const string PARAM_MMR_KEY = "C0";

    /// <summary>The player property that has to be the sender's account id.</summary>
    public const string PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID = "external_id";

    /// <summary>
    /// The player properties for the hero, its trophies and its level. The match is built from them,
    /// so the relay corrects them before it starts.
    /// </summary>
    public const string HeroProperty = "selected_character", EloProperty = "elo", HeroLevelProperty = "selected_character_level";

    static readonly JsonSerializerOptions Strict = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        MaxDepth = 8,
    };

    /// <summary>
    /// Returns how long a connection may be silent before it is closed. Chat has less time, since it can connect again and loses nothing.
    /// </summary>
    public static TimeSpan PatienceOf(RelayService service) => service == RelayService.Chat ? ShortSilence : LongestSilence;

    public static byte[] Encode<T>(T message) => JsonSerializer.SerializeToUtf8Bytes(message, Strict);

    /// <summary>Returns the message in the bytes, or null if they don't contain such a message.</summary>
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
