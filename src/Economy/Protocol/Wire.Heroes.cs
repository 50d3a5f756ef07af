namespace Gorvash.Economy;

public static partial class Wire
{
    public static class SetSkin
    {
        public const string Path = "/Hollowkins/SetSkin";
        public const string Hero = "id";
        public const string Skin = "skin";
    }

    public static class UnlockSkin
    {
        public const string Path = "/GorvashHollowkinsSkin/Unlock";
        public const string Skin = "staticId";
    }

    public static class LevelUp
    {
        public const string Path = "/TokenEntity/LevelUp";

        /// The same, with gems for the tokens that are missing.
        public const string BuyPath = "/TokenEntity/BuyLevelUp";

        public const string Entity = "staticId";
    }

    public static class UnlockNode
    {
        public const string Path = "/SkillTrees/UnlockNode";
        public const string Node = "id";
    }
}

public static class CharacterCallErrorCodes
{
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
