/*
 * Defines the names by which code asks for sounds: enums, whose member names are turned into
 * recipe names at run time, and string constants. Renaming an enum member therefore changes the
 * recipe that is looked up. `Sounds.All` gathers both kinds by reflection, so a new member or
 * constant is included without another edit.
 */
namespace Gorvash.Client;

// Each enum member except None is the name of a recipe in content/sounds. For stickers, that name starts with "Sticker".

public enum eUISound
{
    /// <summary>
    /// None has to keep the lowest value, because `Sounds.All` drops the first name, and
    /// `Enum.GetNames` sorts by value.
    /// </summary>
    None, NormalButtonClick, ImportantButtonClick, PopupOpen, PopupClose, NotificationAlert, BackButtonClick,
    CollectCoins, CollectCoinsTicker, CollectPowerTokens, CollectPowerTokensTicker, CollectEssence, CollectEssenceTicker,
    CollectGems, CollectGemsTicker, CollectGorvashPoints, QuestProgressFill, QuestCompleted, SkinUnlocked,
    DrawCards, DiscardCards, RelicCardClick, MatchEnter, MatchStart, CollectTrophies, EloRangeUp, EloRangeDown,
    SendChatMessage, ReceiveChatMessage, LoseTrophies, DialogTyping,
}

/// <summary>
/// Without a None, the default value is a real sound, SoulCollected.
/// </summary>
public enum eGameplaySound
{
    SoulCollected, Heal, Resurrected, RingOfFireLoop, RingOfIceLoop, FireDamage, ColdDamage, ExplosiveAttack, ElectricAttack,
    ElectrifiedLoop, Lighting, Freeze, Sticky, PotionHeal, ToxicExplosion, Cursed, BoosterPicked, DoorOpened,
}

/// <summary>
/// Kiss is played as "StickerKiss".
/// </summary>
public enum eStickerSound { None, Laugh, Angry, Kiss, Sad }

/// <summary>
/// For the type "A_B_C", Attack is looked up as "A_B_C.Attack", then as "A_B.Attack", and at last
/// as "Attack". The plain name is the fallback, so it has to exist.
/// </summary>
public enum eCharacterSound
{
    Attack, DamageReceived, Death, AttackImpact, DefinitiveTechniqueStart, DefinitiveTechniqueEnd, DefinitiveTechniqueVoice,
    MatchStartVoice, Emote, LevelUp, ShieldHit, ShieldBroken, ShieldSpawn,
}

/// <summary>
/// LocalPlayer plays at full volume unless the arena is silent. OtherPlayer gets 0.6 up to a
/// distance of 5, 0.3 at 10.5, and nothing from 16 on.
/// </summary>
public enum eGameplaySoundSource { LocalPlayer, OtherPlayer }

/// <summary>The names that `SoundService` and dialog scripts play.</summary>
public static class Sounds
{
    /// <summary>
    /// Public fields of this class must be string constants, since `All` reads the raw constant
    /// value of each. An alias such as OpenMenu makes `All` return its name twice.
    /// </summary>
    public const string PaginateLeft = "pagination_left", PaginateRight = "pagination_right";
    public const string OpenMenu = PaginateRight, CloseMenu = PaginateLeft;
    public const string Click = "ui_button_click", ClickPremium = "ui_button_click_premium";
    public const string GemsExplosion = "ui_win_resource", GemsUpdate = "ui_count_resource";
    public const string MoneyExplosion = GemsExplosion, MoneyUpdate = GemsUpdate;
    public const string ProductUnlocked = "product_discovered", EvolutionStinger = "evolution_stinger";
    public const string Build = "construction_shop", BusHorn = "bus_horn";
    public const string CollectMoney1 = "collect_truck_1", CollectMoney2 = "collect_truck_2";
    public const string CollectMoney3 = "collect_truck_3", CollectMoney4 = "collect_truck_4";
    public const string MarketingPaper = "marketing_paper", MarketingRadio = "marketing_radio", MarketingTV = "marketing_tv";
    public const string MarketingSocial = "marketing_social", MarketingBikes = "marketing_bikes";
    public const string DialogAppear = "dialog_appear", DialogDisappear = "dialog_disappear";
    public const string DialogMouthClosed = "voice_mouth_closed", DialogMouthOpened = "voice_mouth_opened";
    public const string DialogSmile = "voice_smile", DialogShy = "voice_shy", DialogAngry = "voice_angry";

    /// <summary>All sounds that content/sounds must have, apart from those of single heroes, foes and arenas.</summary>
    public static IEnumerable<string> All =>
    [
        .. Enum.GetNames<eUISound>()[1..], .. Enum.GetNames<eGameplaySound>(), .. Enum.GetNames<eCharacterSound>(),
        .. Enum.GetNames<eStickerSound>()[1..].Select(name => $"Sticker{name}"),
        .. typeof(Sounds).GetFields().Select(constant => (string)constant.GetRawConstantValue()!),
    ];
}
