namespace Gorvash.Economy;

public static partial class Wire
{
    public static class ClaimReward
    {
        public const string EloPath = "/EloRewards/Claim";
        public const string Reward = "id";
        public const string Prizes = "prizes";
    }
}

public static class EloRewardsErrorcodes
{
    public const int ALREADY_CLAIMED = 41267;
    public const int THRESHOLD_NOT_REACHED = 6649;
}
