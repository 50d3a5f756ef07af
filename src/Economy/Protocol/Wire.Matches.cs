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

    /// In the replies of all three match commands.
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

        /// The place, 0 for the winner.
        public const string Result = "result";
        public const string Statistics = "statistics";
        public const string StatisticsMax = "statistics_max";
        public const string StatisticsRaw = "statistics_raw";

        // In the reply
        public const string MatchResult = "match_result";
    }
}
