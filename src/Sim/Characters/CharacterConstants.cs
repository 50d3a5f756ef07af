namespace Gorvash.Sim;

public static class CharacterConstants
{
    public const string CHARACTER_COMMON_DATA = "CHARACTER_LIMITS";
    public const string PLAYER_PREFIX = "Player_";

    /// Players are counted from 1, slots from 0.
    public static string GetPlayerId(int slot) => PLAYER_PREFIX + (slot + 1);
}
