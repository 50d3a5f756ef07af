using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RelayTicket
    {
        public const string Path = "/Relay/Ticket";

        // In the reply
        public const string Ticket = "ticket";
        public const string Port = "port";
    }

    /// <summary>The match, in the replies of the commands that prepare, start and end it.</summary>
    public const string Match = "match";

    public static class PrepareMatch
    {
        public const string Path = "/Match/PrepareMatch";
        public const string Config = "config";
        public const string Hero = "hollowkin";
        public const string Rivals = "rivals";
        public const string Bots = "bots";
    }

    public static class StartMatch
    {
        public const string Path = "/Match/StartMatch";
        public const string Friendly = "friendly";
    }

    public static class EndMatch
    {
        public const string Path = "/Match/EndMatch";

        /// <summary>The player's place, 0 for the winner.</summary>
        public const string Result = "result";
        public const string Statistics = "statistics";
        public const string StatisticsMax = "statistics_max";
        public const string StatisticsRaw = "statistics_raw";

        // In the reply
        public const string MatchResult = "match_result";
    }

    public static class ForfeitMatch
    {
        public const string Path = "/Match/ForfeitMatch";
    }

    public static class MissedMatch
    {
        public const string Path = "/Match/MissedMatch";
    }

    public static class CompleteOnboardingMatch
    {
        public const string Path = "/Onboarding/CompleteMatch";
        public const string Match = "id";
    }
}

public static class MatchErrorCodes
{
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

/// <summary>A match as the backend knows it. The seed is the same in every reply about one match.</summary>
public sealed class MultiplayerMatchRemoteModel
{
    [JsonProperty("config_id")] public string configId = "";
    [JsonProperty("seed")] public int seed;
    [JsonProperty("creation_time")] public int creationTime;
    [JsonProperty("ready_to_start")] public bool readyToStart;
    [JsonProperty("start_time", NullValueHandling = NullValueHandling.Ignore)] public int startTime = -1;
    [JsonProperty("underdog")] public bool isUnderdog;
    [JsonProperty("underdog_victory_bonus")] public int underdogVictoryBonus;
    [JsonProperty("underdog_loss_bonus")] public int underdogLossBonus;
}

/// <summary>What the player has received at the end of a match.</summary>
public sealed class MultiplayerMatchResultModel
{
    /// <summary>The statistics to show with the completed quests.</summary>
    [JsonProperty("statistics")] public string[] statistics = [];

    /// <summary>The ids of the quests that the match has completed. Those that have paid come first.</summary>
    [JsonProperty("completed_tasks")] public string[] completedTasks = [];
    [JsonProperty("tasks_prizes")] public GachaPrizesModel[] tasksPrizes = [];
    [JsonProperty("elo_rank_up_prizes")] public GachaPrizesModel[] eloRankUpPrizes = [];
    [JsonProperty("gorvash_points_reward")] public int gorvashPointsReward;
    [JsonProperty("underdog_bonus")] public int underdogBonus;
    [JsonProperty("topdog_bonus")] public int topdogBonus;

    [JsonIgnore] public bool IsUnderdog => underdogBonus > 0;
    [JsonIgnore] public bool IsTopdog => topdogBonus > 0;
}

/// <summary>The outcome of a match whose end the player's game has missed, for example because it was killed.</summary>
public sealed class MissedMatchModel
{
    /// <summary>The player's place, 1 for the winner. 0 if the player had left before the match was over for them.</summary>
    [JsonProperty("position")] public int position;

    /// <summary>The trophies that the player has won, or lost if negative.</summary>
    [JsonProperty("trophies")] public int trophies;

    /// <summary>The season's points that the player has won, with those for completed quests.</summary>
    [JsonProperty("points")] public int points;
    [JsonProperty("coins")] public int coins;

    /// <summary>True if others are still playing, so that nothing is settled yet.</summary>
    [JsonProperty("goes_on")] public bool goesOn;
}
