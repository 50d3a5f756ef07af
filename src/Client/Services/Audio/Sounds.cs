namespace Gorvash.Client.Services;

// Each member names a recipe of content/sounds.

public enum eUISound
{
    NormalButtonClick = 1, ImportantButtonClick = 2, DrawCards = 19, DiscardCards = 20, MatchEnter = 22, MatchStart = 23,
    CollectCoinsTicker, CollectGemsTicker, CollectGorvashPoints, CollectPowerTokensTicker, CollectEssenceTicker,
    CollectCoins, CollectGems, CollectPowerTokens, CollectEssence, SkinUnlocked, CollectTrophies, EloRangeUp, EloRangeDown,
}

public enum eGameplaySound { SoulCollected = 0, Heal = 1, Resurrected = 2 }

public enum eStickerSound { StickerLaugh, StickerSad, StickerAngry, StickerKiss }

public enum eCharacterSound
{
    Attack, DamageReceived, Death, AttackImpact, DefinitiveTechniqueStart, DefinitiveTechniqueEnd, DefinitiveTechniqueVoice,
    MatchStartVoice, ShieldHit = 10, ShieldBroken, ShieldSpawn, Emote, LevelUp,
}

public enum eGameplaySoundSource { LocalPlayer, OtherPlayer }
