namespace Gorvash.GameData;

/// The player's currencies. The game data and the server know each by its name in lower case.
public enum eResource { MONEY, GEMS, GORVASH_POINTS, POWER_TOKENS, ESSENCE }
