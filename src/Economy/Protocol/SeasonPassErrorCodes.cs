namespace Gorvash.Economy;

/// Refusals of the season pass, beside those of <see cref="GameErrorCodes"/>.
public static class SeasonPassErrorCodes
{
    public const int NOT_SEASON_PASS_ACTIVE = 32342;
    public const int REWARD_DOES_NOT_BELONG_TO_SEASON_PASS = 16127;
    public const int REWARD_ALREADY_CLAIMED = 31797;
    public const int NOT_ENOUGH_POINTS = 12970;
    public const int ALL_REWARDS_CLAIMED = 57538;
    public const int PREMIUM_ALREADY_UNLOCKED = 48693;
    public const int TASK_DOES_NOT_BELONG_TO_SEASON_PASS = 9919;
    public const int TASK_NOT_COMPLETED = 16965;
    public const int TASK_ALREADY_CLAIMED = 12792;
}
