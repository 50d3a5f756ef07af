/*
 * Lists the reasons for which a match call can be refused, two of them shared with GameErrorCodes.
 */
namespace Gorvash.Economy;

public static class MatchErrorCodes
{
    /// <summary>
    /// This name and the next are aliases, for 47984 and 43729. A switch can't have cases for both
    /// an alias and its source.
    /// </summary>
    public const int STATIC_ID_NOT_FOUND = GameErrorCodes.StaticIdNotFound;
    public const int INVALID_TIME = GameErrorCodes.InvalidTime;
    public const int SO_FEW_PLAYERS = 39095;
    public const int TOO_MUCH_PLAYERS = 36010;
    public const int ALREADY_IN_A_MATCH = 13867;
    public const int NOT_IN_A_MATCH = 61531;
    public const int MATCH_EXPIRED = 6840;
    public const int MATCH_ALREADY_STARTED = 11869;
    public const int MATCH_NOT_READY_TO_START = 31592;
    public const int INVALID_MATCH_RESULT = 34453;
    public const int HOLLOWKIN_LOCKED = 37254;
    public const int SEMAPHORE_TIMEOUT = 53619;
}
