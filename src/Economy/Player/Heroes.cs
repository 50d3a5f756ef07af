/*
 * Defines the contract for calls about heroes, skins, token levels and skill trees. Wire gives
 * each call its path and parameter names, the error-code classes put names to numbers, and the
 * models hold the player's state as JSON. Nothing here sends a request or checks a rule. The
 * strings and numbers must match what the server uses, and since constants are copied into the
 * assemblies that use them, those must be rebuilt after a change.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class SetSkin
    {
        public const string Path = "/Hollowkins/SetSkin";
        /// <summary>
        /// The hero goes as "id" here but as "hollowkin" in PurchaseHero, so one constant can't
        /// stand in for the other.
        /// </summary>
        public const string Hero = "id";
        public const string Skin = "skin";
    }

    public static class UnlockSkin
    {
        public const string Path = "/GorvashHollowkinsSkin/Unlock";
        /// <summary>
        /// Goes as "staticId", whereas SetSkin calls its skin "skin".
        /// </summary>
        public const string Skin = "staticId";
    }

    public static class LevelUp
    {
        public const string Path = "/TokenEntity/LevelUp";

        /// <summary>Levels up too, but pays with gems for the tokens that are missing.</summary>
        public const string BuyPath = "/TokenEntity/BuyLevelUp";

        /// <summary>
        /// TokenEntityDynamicModel has "templateId" in its JSON, so the two keys aren't
        /// interchangeable.
        /// </summary>
        public const string Entity = "staticId";
    }

    public static class UnlockNode
    {
        public const string Path = "/SkillTrees/UnlockNode";
        public const string Node = "id";
    }

    public static class PurchaseHero
    {
        public const string Path = "/HeroRoads/Purchase";
        public const string Road = "heroRoad";
        public const string Hero = "hollowkin";
    }
}

public static class CharacterCallErrorCodes
{
    /// <summary>
    /// A different number from HOLLOWKIN_ALREADY_UNLOCKED (52286), so code that handles both cases
    /// must test for both.
    /// </summary>
    public const int STATIC_HOLLOWKIN_ALREADY_EXISTS = 5625;
    public const int HOLLOWKIN_NOT_UNLOCKED = 3315;
    public const int SKIN_NOT_UNLOCKED = 44988;
    public const int SKIN_NOT_AVAILABLE_FOR_HOLLOWKIN = 46009;
}

public static class SkinCallErrorCodes
{
    public const int SKIN_ALREADY_OWNED = 23007;
}

public static class TokenEntityErrorCodes
{
    public const int INVALID_STATIC_ID = 2401;
    public const int MAX_LEVEL = 2403;
    public const int NOT_ENOUGH_RESOURCES = 2404;
}

public static class SkillTreeCallErrorCodes
{
    public const int NODE_ALREADY_UNLOCKED = 5053;
    public const int PARENT_NODE_NOT_UNLOCKED = 45678;
    public const int HOLLOWKIN_NOT_ENOUGH_LEVEL = 42598;
}

public static class HeroRoadsErrorCodes
{
    public const int HOLLOWKIN_ALREADY_UNLOCKED = 52286;
    public const int HOLLOWKIN_DOES_NOT_BELONG_TO_HERO_ROAD = 54690;
}

/// <summary>One hero of the player.</summary>
public sealed class GameGorvashCharacterDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("elo")] public int Elo { get; set; }
    /// <summary>
    /// Null as long as no skin has been set, unlike Id, which starts as an empty string.
    /// </summary>
    [JsonProperty("skin")] public string? SelectedSkinId { get; set; }
    [JsonProperty("unlocked")] public bool Unlocked { get; set; }
}

/// <summary>The level of something that is levelled with tokens, and the tokens held towards the next.</summary>
public sealed class TokenEntityDynamicModel
{
    [JsonProperty("templateId")] public string TemplateId { get; set; } = "";
    [JsonProperty("level")] public int Level { get; set; }
    [JsonProperty("tokens")] public int Tokens { get; set; }
}

/// <summary>Whether the player owns a skin.</summary>
public sealed class GameSkinDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("unlocked")] public bool IsUnlocked { get; set; }
}

/// <summary>Whether the player has bought a node of a skill tree.</summary>
public sealed class SkillNodeDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("unlocked")] public bool Unlocked { get; set; }
}
