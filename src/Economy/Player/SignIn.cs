using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class Echo
    {
        public const string Path = "echo";
        public const string Voice = "voice";

        // In the reply
        public const string Message = "message";
    }

    /// <summary>The parameters and reply keys that registering and logging in have in common.</summary>
    public static class SignIn
    {
        public const string Installation = "IDFV";
        public const string Country = "country";

        // In the reply
        public const string TimeReference = "time_reference";
        public const string FirstSessionOfDay = "first_session_of_day";
        public const string GameDataBundle = "gameDataBundle";
        public const string MissedMatch = "missed_match";
    }

    public static class Register
    {
        public const string Path = "User/Register";
        public const string Device = "device";
        public const string SocialNetworkId = "socialNetworkId";
        public const string SocialNetwork = "socialNetwork";
    }

    public static class Login
    {
        public const string Path = "User/Login";
        public const string UserId = "id_user";
    }

    public static class RefreshGameData
    {
        public const string Path = "GameData/Refresh";

        // In the reply
        public const string GameData = "gameData";
    }
}

/// <summary>Which game-data document is the current one: its name, and the MD5 of its text.</summary>
public sealed record GameDataBundle(
    [property: JsonProperty("bundleName", Required = Required.Always)] string BundleName,
    [property: JsonProperty("crc", Required = Required.Always)] string Crc);
