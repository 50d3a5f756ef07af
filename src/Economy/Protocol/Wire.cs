namespace Gorvash.Economy;

/// <summary>
/// The names in calls and replies, which client and server share. Each feature declares its commands in a file of its own.
/// </summary>
public static partial class Wire
{
    public const string Session = "session";
    public const string Version = "version";

    /// <summary>
    /// The server's time as the client estimates it, in Unix seconds. The server checks it in every call that contains it.
    /// </summary>
    public const string Time = "time";

    // In replies
    public const string Result = "result";
    public const string ErrorCode = "errorCode";
    public const string Player = "player";
    public const string DynamicData = "dynamicData";
    public const string Prizes = "prizes";

    /// <summary>The members of "dynamicData".</summary>
    public static class Tables
    {
        public const string Heroes = "gorvashCharacters";
        public const string Skins = "skins";
        public const string SkillNodes = "skillNodes";
        public const string TokenEntities = "tokenEntities";
        public const string Statistics = "statistics";
        public const string Progress = "progress";
        public const string EloRewards = "eloRewards";
        public const string CodexRewards = "codexRewards";
        public const string FriendshipRewards = "friendshipRewards";
        public const string SeasonPass = "seasonPass";
        public const string Quests = "quests";
        public const string QuestGroups = "questGroups";
        public const string Offers = "offers";
        public const string GemPacks = "gemPacks";
        public const string LastOnboardingMatchIndex = "lastOnboardingMatchIndex";
        public const string Friends = "friends";
        public const string InBox = "inbox";
    }
}
