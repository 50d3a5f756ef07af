namespace Gorvash.GameData;

/// The events that players raise in a relay room. The numbers go over the wire.
public enum eRelayEventCode : byte
{
    WAIT_ROOM_TIME_OUT = 110,
    WAIT_ROOM_FILL_WITH_BOTS = 111,
    ALL_PLAYERS_READY = 120,
    BATTLE_START = 150,
    BATTLE_START_ERROR = 151,
    PARTY_KICK_PLAYER = 180,
}
