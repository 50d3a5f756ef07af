namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RefreshSeasonPass
    {
        public const string Path = "/SeasonPass/Refresh";
    }

    public static class UnlockNextReward
    {
        public const string Path = "/SeasonPass/UnlockNextReward";
    }

    public static class UnlockPremium
    {
        public const string Path = "/SeasonPass/UnlockPremium";
    }

    public static class ClaimSeasonReward
    {
        public const string Path = "/SeasonPass/ClaimReward";
        public const string Id = "id";
    }

    public static class RefreshQuests
    {
        public const string Path = "/Quests/Refresh";
    }

    public static class ClaimQuest
    {
        public const string Path = "/Quests/Claim";
        public const string Group = "quest_group";
        public const string Quest = "quest_id";
    }
}
