namespace Gorvash.GameData;

public enum eRewardType { RESOURCE, HERO, SKIN, FEATURE }
