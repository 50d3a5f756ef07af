using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class UpdateNick
    {
        public const string Path = "User/UpdateNick";
        public const string Nick = "nick";
    }

    public static class ChangeAvatar
    {
        public const string Path = "User/ChangeAvatar";
        public const string Avatar = "avatar";
    }

    public static class UpdateToken
    {
        public const string Path = "User/UpdateToken";
        public const string UserId = "id_user";
        public const string Platform = "platform";
        public const string Language = "language";
        public const string Token = "token";
    }

    public static class CheckLink
    {
        public const string Path = "User/CheckLink";
        public const string Id = "id";
    }

    public static class UpdateLink
    {
        public const string Path = "User/UpdateLink";
        public const string Id = "id";
        public const string UserId = "idUser";
        public const string SocialNetwork = "socialNetwork";
        public const string RealName = "realName";
        public const string Email = "email";
        public const string Extra = "extra";
        public const string ForceOverride = "forceOverride";
    }

    public static class SetProgress
    {
        public const string Path = "Progress/Set";
        public const string Chapter = "chapter";
        public const string CurrentLevel = "current_level";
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

/// <summary>A platform account that is linked to the player.</summary>
public sealed class SocialNetworkData
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("social_network")] public string SocialNetwork { get; set; } = "";
    [JsonProperty("real_name")] public string RealName { get; set; } = "";
    [JsonProperty("email")] public string Email { get; set; } = "";
    [JsonProperty("extra")] public string Extra { get; set; } = "";
}

/// <summary>A player's unique name is the name they chose, "#" and four digits.</summary>
public static class UserNameUtils
{
    public const int MinLength = 3;
    public const int MaxLength = 15;

    /// <summary>The length of the longest unique name, with "#" and the four digits.</summary>
    public const int AddFriendMaxCharacters = MaxLength + 5;

    /// <summary>The fillers of the Korean script. They count as letters, but are invisible.</summary>
    const string InvisibleLetters = "\u115F\u1160\u3164\uFFA0";

    /// <summary>
    /// Returns whether a name has a valid length, and consists of visible letters of any script and of numbers. Also ² and Ⅳ count as
    /// numbers.
    /// </summary>
    public static bool CheckNameValidity(string name) => name.Length is >= MinLength and <= MaxLength
        && name.All(letter => char.IsLetter(letter) || char.IsNumber(letter))
        && !name.AsSpan().ContainsAny(InvisibleLetters);

    public static bool CheckIDValidity(string? uniqueName) =>
        uniqueName?.Split('#') is [var name, { Length: 4 } tag] && CheckNameValidity(name) && tag.All(char.IsAsciiDigit);

    /// <summary>Returns a key that is the same for names that differ only in upper and lower case.</summary>
    public static string KeyOf(string uniqueName) => uniqueName.ToUpperInvariant();

    public static bool AreSame(string one, string other) => KeyOf(one) == KeyOf(other);

    public static string GetName(string uniqueName) => uniqueName.Split('#')[0];

    /// <summary>
    /// Returns the name, followed by the number if one of the others has the same name. A long name is cut to make room for the number.
    /// </summary>
    public static string GetName(string uniqueName, IEnumerable<string> others)
    {
        var name = GetName(uniqueName);
        if (!others.Any(other => !AreSame(other, uniqueName) && AreSame(GetName(other), name))) return name;

        var number = uniqueName[name.Length..];
        var room = MaxLength - number.Length;
        return name.Length <= room ? uniqueName : $"{name[..(room - 1)]}…{number}";
    }
}

/// <summary>How far the player has come in a tutorial or another counted thing.</summary>
public sealed class ProgressDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("currentLevel")] public int CurrentLevel { get; set; }
}

/// <summary>One named counter of the player.</summary>
public sealed class StatisticsDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("int_value")] public int IntValue { get; set; }
    [JsonProperty("string_value")] public string? StringValue { get; set; }

    public string? GetStringValue() => StringValue == "" ? IntValue.ToString(CultureInfo.InvariantCulture) : StringValue;
}

/// <summary>What every player may see of another player.</summary>
public sealed class UserInspectDynamicData
{
    [JsonProperty(Wire.Tables.Statistics)] public Dictionary<string, StatisticsDynamicModel> Statistics { get; set; } = [];
    [JsonProperty(Wire.Tables.Heroes)] public Dictionary<string, GameGorvashCharacterDynamicModel> GorvashCharacters { get; set; } = [];
    [JsonProperty("userModel")] public InspectedUser UserModel { get; set; } = new();
}

public sealed class InspectedUser
{
    [JsonProperty("nick")] public string Nick { get; set; } = "";
    [JsonProperty("elo")] public int Elo { get; set; }
}
