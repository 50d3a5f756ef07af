/*
 * Holds the fixed vocabulary for relay traffic: text names for callbacks, and byte codes for
 * events raised in a room. The names are matched as text and the codes as numbers, so both sides
 * of an exchange must agree on them exactly.
 */
namespace Gorvash.GameData;

/// <summary>
/// The names under which state machines receive the relay's callbacks as events. The space at the end of the last name is part of it.
/// </summary>
public static class RelayConstants
{
    public const string RELAY_CATEGORY = "RELAY";
    /// <summary>
    /// The names below repeat this prefix in full instead of being built from it, so a change here
    /// must be made in each of them too.
    /// </summary>
    public const string RELAY_PREFIX = "RELAY / ";
    /// <summary>
    /// Differs from the next name only by its ending, so compare whole names: a test for this text
    /// as a prefix would also accept CONNECTED_MASTER.
    /// </summary>
    public const string RELAY_CONNECTED = "RELAY / CONNECTED";
    public const string RELAY_CONNECTED_MASTER = "RELAY / CONNECTED_MASTER";
    public const string RELAY_DISCONNECTED = "RELAY / DISCONNECTED";
    public const string RELAY_REGION_LIST_RECEIVED = "RELAY / REGION_LIST_RECEIVED";
    public const string RELAY_CUSTOM_AUTHENTICATION_RESPOSE = "RELAY / CUSTOM_AUTHENTICATION_RESPONSE";
    public const string RELAY_CUSTOM_AUTHENTICATION_FAILED = "RELAY / CUSTOM_AUTHENTICATION_FAILED";
    public const string RELAY_FRIENDS_LIST_UPDATE = "RELAY / FRIENDS_LIST_UPDATE";
    public const string RELAY_CREATED_ROOM = "RELAY / CREATED_ROOM";
    public const string RELAY_CREATED_ROOM_FAILED = "RELAY / CREATED_ROOM_FAILED";
    public const string RELAY_JOINED_ROOM = "RELAY / JOINED_ROOM";
    public const string RELAY_JOIN_ROOM_FAILED = "RELAY / JOIN_ROOM_FAILED";
    public const string RELAY_JOIN_RANDOM_FAILED = "RELAY / JOIN_RANDOM_FAILED";
    public const string RELAY_LEFT_ROOM = "RELAY / LEFT_ROOM";
    public const string RELAY_JOINED_LOBBY = "RELAY / JOINED_LOBBY";
    public const string RELAY_LEFT_LOBBY = "RELAY / LEFT_LOBBY";
    public const string RELAY_ROOM_LIST_UPDATE = "RELAY / ROOM_LIST_UPDATE";
    public const string RELAY_LOBBY_STATISTICS_UPDATE = "RELAY / LOBBY_STATISTICS_UPDATE";
    public const string RELAY_PLAYER_ENTERED_ROOM = "RELAY / PLAYER_ENTERED_ROOM";
    public const string RELAY_PLAYER_LEFT_ROOM = "RELAY / PLAYER_LEFT_ROOM";
    public const string RELAY_ROOM_PROPERTIES_UPDATE = "RELAY / ROOM_PROPERTIES_UPDATE";
    public const string RELAY_PLAYER_PROPERTIES_UPDATE = "RELAY / PLAYER_PROPERTIES_UPDATE";
    public const string RELAY_MASTER_CLIENT_SWITCHED = "RELAY / MASTER_CLIENT_SWITCHED ";
}

/// <summary>The events that players raise in a relay room. The numbers go over the wire.</summary>
public enum eRelayEventCode : byte
{
    /// <summary>
    /// Each number is explicit, so members can be reordered freely, but a new number would break
    /// play between differing builds. Values must fit a byte, 0 to 255, and 0 names no event.
    /// </summary>
    WAIT_ROOM_TIME_OUT = 110,
    WAIT_ROOM_FILL_WITH_BOTS = 111,
    ALL_PLAYERS_READY = 120,
    BATTLE_START = 150,
    BATTLE_START_ERROR = 151,
    PARTY_KICK_PLAYER = 180,
}
