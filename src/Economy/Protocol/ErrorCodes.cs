/*
 * Gathers the numbers with which a reply reports its outcome, and turns them back into names.
 * ErrorCodes is laid out in blocks of a hundred, GameErrorCodes adds numbers that those blocks
 * leave free, and ErrorCodesInverse builds its table once by reflection over ErrorCodes alone. A
 * multiple of a hundred doesn't tell success from failure: 200 is a success, but 100 and 700 are
 * failures. Constants are compiled into the code that uses them, so a changed value needs a
 * rebuild of client and server alike.
 */
using System.Collections.Frozen;

namespace Gorvash.Economy;

/// <summary>
/// The values of "errorCode" in a reply, a hundred for each feature. A name that ends in `None` is its group's code for success.
/// </summary>
public static class ErrorCodes
{
    // General
    public const int None = 99;
    /// <summary>
    /// ErrorCodesInverse leaves out this code and ProxyError, so looking up -1 or 7 gives the
    /// caller's default string.
    /// </summary>
    public const int NotImplemented = -1;
    /// <summary>
    /// An int that was never set is 0 and so reads as this failure, not as ResultOK, which is 1.
    /// </summary>
    public const int ResultFatalError = 0;
    public const int ResultOK = 1;
    public const int ResultCallError = 2;
    public const int UnexpectedException = 3;
    public const int ConnectionError = 4;
    public const int ErrorDownloadingGameData = 5;
    public const int UserBanned = 6;
    public const int ProxyError = 7;
    public const int BadSign = 10;
    public const int BadParameters = 11;
    public const int ClientVersionRequireUpdate = 12;
    /// <summary>
    /// The numbers 14 to 19 are taken by GameErrorCodes, so they aren't free for a new general
    /// code. ErrorCodesInverse wouldn't notice such a clash, because it sees only the values of
    /// ErrorCodes.
    /// </summary>
    public const int ServerUnderMaintenance = 13;

    // Session
    public const int ResultSessionNotFound = 100;
    public const int ResultSessionAnotherDevice = 101;

    // Buildings
    public const int BuildingsNone = 200;
    public const int BuildingsNoResources = 201;
    public const int BuildingsInvalidOperation = 202;
    public const int BuildingsInvalidDefinition = 203;
    public const int BuildingsMainBuildingMissing = 204;
    public const int BuildingsInvalidMainBuildingLevel = 205;
    public const int BuildingsMaxQuantityReached = 206;
    public const int BuildingsMaxLevelReached = 207;
    /// <summary>
    /// The ending 11 means an invalid template id in other blocks too: 311, 511, 611, 1811 and
    /// 2011. Keep it free for that in a new block.
    /// </summary>
    public const int BuildingsInvalidTemplateId = 211;
    public const int BuildingsNoProduction = 212;
    /// <summary>
    /// Likewise, 13 is the ending for an invalid instance id: 313, 513, 613 and 1813.
    /// </summary>
    public const int BuildingsInvalidInstanceId = 213;
    public const int BuildingsInvalidId = 214;
    public const int BuildingUsedId = 215;
    public const int BuildingStateInvalid = 216;
    public const int BuildingsWorkerNotAvailable = 217;
    public const int BuildingsMaxWorkersUsed = 218;
    /// <summary>
    /// An invalid time ends in 50, as in 350, 550, 650, 1850 and 2050.
    /// </summary>
    public const int BuildingsInvalidTime = 250;

    // Items
    public const int ItemsNone = 300;
    public const int ItemsNotStackable = 301;
    public const int ItemsInvalidOperation = 302;
    public const int ItemsNoQuantity = 304;
    public const int ItemsUnknownError = 310;
    public const int ItemsInvalidTemplateId = 311;
    public const int ItemsInvalidInstanceId = 313;
    public const int ItemsInvalidTime = 350;
    public const int ItemsCraftingInsufficientItems = 351;
    public const int ItemsSourceItemNotFound = 352;
    public const int ItemsCraftingNotEnoughResources = 353;
    /// <summary>
    /// The last number free for items in this run, as 355 is already the success code of skills.
    /// </summary>
    public const int ItemsNotUpgradable = 354;

    // Skills
    public const int SkillsNone = 355;
    /// <summary>
    /// Skills share the 300s with items, so dividing a code by 100 doesn't tell the two features
    /// apart.
    /// </summary>
    public const int SkillsNotUpgradable = 356;
    public const int SkillsSourceItemNotFound = 357;
    public const int SkillResourceNoQuantity = 358;

    // User loading
    public const int UnableToLoadUser = 400;

    // Inventory
    public const int InventoryNone = 500;
    public const int InventoryInvalidItem = 501;
    public const int InventoryFull = 507;
    public const int InventoryInvalidTemplateId = 511;
    public const int InventoryInvalidSlot = 512;
    public const int InventoryInvalidInstanceId = 513;
    public const int InventoryInvalidTime = 550;

    // Characters
    public const int CharacterNone = 600;
    public const int CharacterNoResources = 601;
    public const int CharacterNoFragments = 602;
    public const int CharacterInvalidDefinition = 603;
    public const int CharacterMaxLevelNeeded = 605;
    public const int CharacterMaxRarityReached = 607;
    public const int CharacterUnknownError = 610;
    public const int CharacterInvalidTemplateId = 611;
    public const int CharacterInvalidInstanceId = 613;
    public const int CharacterInvalidTime = 650;

    // Gacha and spins
    public const int GachaNotFound = 700;
    /// <summary>
    /// This block has no code for success, since its first number, 700, is a failure.
    /// </summary>
    public const int GachaConfigurationNotFound = 701;
    public const int SpinsConfigurationNotFound = 702;
    public const int SpinNotFound = 703;
    public const int SpinNotEnoughResources = 704;
    public const int SpinNotActive = 705;
    public const int SpinInvalidDate = 706;

    // Purchases with game currency
    public const int InGameNotFound = 801;
    public const int InGameInsufficientResources = 802;

    // User
    public const int UsedOrInvalidNick = 900;
    public const int UserAlreadyHasNick = 901;
    public const int UserUnknownResource = 902;
    public const int UserResourcePremiumNotFound = 903;
    public const int UserFillWarehouseInsufficientPremium = 904;
    public const int UserFillAlreadyMax = 905;

    // Player creation
    public const int ResultBIErrorCreatePlayerError = 1000;

    // Quests
    public const int QuestsNotFound = 1100;
    public const int QuestsNotComplete = 1101;
    public const int QuestsUnableToClaimUnknown = 1102;
    public const int QuestsAlreadyClaimed = 1103;

    // Inbox
    public const int InBoxOk = 1200;
    /// <summary>
    /// The inbox's success code, 1200, ends in Ok instead of None, so a search for names in None
    /// misses it.
    /// </summary>
    public const int InBoxMessageNotFound = 1201;
    public const int InBoxMessageHasNoRewards = 1202;

    // Sales
    public const int SaleTierNotFound = 1301;
    public const int SaleNotFound = 1302;
    public const int SaleIndexInvalid = 1303;

    // Incremental sales
    public const int IncrementalSaleNotFound = 1401;
    public const int IncrementalSaleNotEnoughtResources = 1402;
    public const int IncrementalSalePurchaseLimitReached = 1403;

    // Friends
    public const int FriendsInvalidUser = 1500;
    public const int FriendsMaxFriendsReached = 1501;
    public const int FriendsUserAlreadyFriend = 1502;
    public const int FriendsUserAlreadyPending = 1503;
    public const int FriendsUserNotPending = 1504;
    public const int FriendsOtherMaxFriendsReached = 1505;
    public const int FriendsNotFriends = 1506;
    public const int FriendsTodayMaxFriendsReached = 1507;

    // Combat log
    public const int CombatLogNone = 1600;
    public const int CombatLogInvalidRevengeId = 1601;
    public const int CombatLogCombatCannotBeAvenged = 1602;
    public const int CombatLogRevengeInvalidOpponent = 1603;

    // Clans
    public const int ClanNone = 1700;
    public const int ClanCreateInvalidName = 1701;
    public const int ClanCreateNameAlreadyUsed = 1702;
    public const int ClanCreateNotEnoughLevel = 1703;
    public const int ClanCreateNotEnoughResources = 1704;
    public const int ClanUserAlreadyBelongsToAClan = 1705;
    public const int ClanUserMustWaitAfterJoinOrBeExpelled = 1706;
    public const int ClanNotInClan = 1707;
    public const int ClanNotEnoughtPermissions = 1708;
    public const int ClanDoesNotExists = 1709;
    public const int ClanJoinMemberLimitReached = 1710;

    // Chests
    public const int ChestsNone = 1800;
    public const int ChestsNotEnoughResources = 1801;
    public const int ChestsInvalidTemplateId = 1811;
    public const int ChestsInvalidInstanceId = 1813;
    public const int ChestsInvalidState = 1816;
    public const int ChestsInvalidTime = 1850;

    // Social network links
    public const int SocialNetworkLinkNone = 1900;
    public const int SocialNetworkLinkAlreadyExists = 1901;
    public const int SocialNetworkLinkDoesNotExist = 1902;

    // Skins
    public const int SkinNone = 2000;
    public const int SkinInvalidOperation = 2002;
    public const int SkinInvalidTemplateId = 2011;
    public const int SkinInvalidTime = 2050;

    // Flash sales
    public const int FlashSalesNone = 2100;
    public const int FlashSalesInvalidId = 2101;
    public const int FlashSalesInvalidStaticId = 2102;
}

/// <summary>Error codes that several features of this game use, in addition to those of <see cref="ErrorCodes"/>.</summary>
public static class GameErrorCodes
{
    public const int UnknownCommand = 14;
    public const int TooManyCalls = 15;

    // Reasons why the server can't save anything. As with all its own faults, the result is `ResultFatalError`, and nothing has changed.
    public const int StorageFull = 16;
    public const int StorageReadOnly = 17;
    public const int StorageLocked = 18;
    public const int StorageDamaged = 19;

    /// <summary>
    /// From here on the numbers follow no blocks. A block of ErrorCodes that began at 2700 would
    /// run into 2729.
    /// </summary>
    public const int NotEnoughResources = 2729;
    /// <summary>
    /// MatchErrorCodes defines INVALID_TIME and STATIC_ID_NOT_FOUND through this constant and the
    /// next, so a change here changes those as well.
    /// </summary>
    public const int InvalidTime = 43729;
    public const int StaticIdNotFound = 47984;
}

/// <summary>The names of the codes that a server can send, for reports.</summary>
public static class ErrorCodesInverse
{
    /// <summary>
    /// GetFields returns the public fields, and each one must be an int constant:
    /// GetRawConstantValue throws for a field that isn't constant, and the cast throws for another
    /// type. Two kept fields with the same number make ToFrozenDictionary throw, which breaks every
    /// look-up, so values in ErrorCodes have to be unique. The names are taken as they are spelled,
    /// and renaming a field therefore changes the text in reports.
    /// </summary>
    static readonly FrozenDictionary<int, string> Names = typeof(ErrorCodes).GetFields()
        .Where(field => field.Name is not (nameof(ErrorCodes.NotImplemented) or nameof(ErrorCodes.ProxyError)))
        .ToFrozenDictionary(field => (int)field.GetRawConstantValue()!, field => field.Name);

    /// <summary>
    /// An unknown code is no error: 201 gives "BuildingsNoResources", while 16, which only
    /// GameErrorCodes defines, gives defaultString.
    /// </summary>
    public static string GetStringFromCode(int code, string defaultString) => Names.GetValueOrDefault(code, defaultString);
}
