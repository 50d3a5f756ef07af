namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RetrieveRanking
    {
        public const string UsersGlobalPath = "/Rankings/RetrieveUsersGlobalRanking";
        public const string UsersLocalPath = "/Rankings/RetrieveUsersLocalRanking";
        public const string HeroGlobalPath = "/Rankings/RetrieveHeroGlobalRanking";
        public const string HeroLocalPath = "/Rankings/RetrieveHeroLocalRanking";
        public const string Hero = "id";

        // In the reply
        public const string RankingData = "rankingData";
    }

    public static class InspectUser
    {
        public const string Path = "/User/Inspect";
        public const string User = "id";

        // In the reply
        public const string Inspected = "userInspectDynamicData";
    }
}

public static class UserInspectErrorCodes
{
    public const int USER_DOES_NOT_EXISTS = 31094;
}
