namespace Gorvash.Economy;

// The commands of the template shell. A server knows them only if it is set up for the shell.
public static partial class Wire
{
    public static class ShellTables
    {
        public const string Characters = "characters";
        public const string Buildings = "buildings";
        public const string Items = "items";
        public const string Inventories = "inventories";
        public const string PlayerChests = "playerChests";
        public const string FreeChests = "freeChests";
        public const string Sales = "sales";
        public const string IncrementalSales = "incrementalSales";
        public const string Clans = "clans";
    }

    public static class Buildings
    {
        public const string Create = "BuildingService/Create";
        public const string CreateInstantly = "/BuildingService/CreateInstantly";
        public const string CreateMainBuilding = "/BuildingService/CreateMainBuilding";
        public const string LevelUp = "/BuildingService/LevelUp";
        public const string LevelUpInstantly = "/BuildingService/LevelUpInstantly";
        public const string CancelLevelUp = "/BuildingService/CancelLevelUp";
        public const string FinishLevelUp = "/BuildingService/FinishLevelUp";
        public const string FinishLevelUpInstantly = "/BuildingService/FinishLevelUpInstantly";
        public const string Produce = "/BuildingService/Produce";
        public const string Collect = "/BuildingService/Collect";
        public const string Boost = "/BuildingService/Boost";

        public const string Id = "Id";
        public const string Time = "Time";
        public const string Template = "templateId";

        // In replies
        public const string BuildingId = "buildingId";
        public const string Collected = "productionValue";
    }

    public static class EvolveCharacter
    {
        public const string Path = "/CharacterService/EvolveCharacter";
        public const string Id = "id";
    }

    public static class Chests
    {
        public const string StartOpen = "/ChestsService/StartOpen";
        public const string OpenInstantly = "/ChestsService/OpenInstantly";
        public const string FinishOpen = "/ChestsService/FinishOpen";
        public const string FinishOpenFree = "/FreeChestsService/FinishOpen";
        public const string FinishOpenInstantly = "/ChestsService/FinishOpenInstantly";

        public const string Id = "id";
    }

    public static class Inventories
    {
        public const string Move = "/InventoryService/Move";
        public const string Swap = "/InventoryService/Swap";
        public const string Remove = "/InventoryService/Remove";

        public const string Source = "dynamicInventoryId";
        public const string SourceSlot = "sourceSlotId";
        public const string Target = "targetInventoryId";
        public const string TargetSlot = "targetSlotId";
        public const string Item = "dynamicItemId";
        public const string Quantity = "quantity";

        /// <summary>The templates of the two inventories that every player has.</summary>
        public const string Bag = "PLAYERBASE", Equipment = "EQUIPMENT";
    }

    public static class CraftItem
    {
        public const string Path = "Item/Craft";
        public const string Time = "Time";
        public const string Template = "item";
        public const string Id = "dynamic_id";
        public const string Inventory = "craft_inventory";
        public const string Quantity = "quantity";
    }

    public static class ImproveItem
    {
        public const string Path = "/ItemService/ImproveItem";
        public const string Id = "Id";
    }

    public static class LaunchSpin
    {
        public const string Path = "/Spin/Launch";
        public const string Spin = "spin";
    }

    public static class Sales
    {
        public const string Refresh = "Sales/Refresh";
        public const string Purchase = "Sales/Purchase";
        public const string Id = "saleId";

        // In replies
        public const string NoneLeft = "noSales";
    }

    public static class IncrementalSales
    {
        public const string Refresh = "IncrementalSales/Refresh";
        public const string Purchase = "IncrementalSales/Purchase";
        public const string Id = "incrementalSaleId";

        // In replies
        public const string NoneLeft = "noIncrementalSales";
    }

    public static class Clans
    {
        public const string Create = "Clan/CreateClan";
        public const string Find = "Clan/FindClan";
        public const string FindSuggestions = "Clan/FindSuggestions";
        public const string GetInfo = "Clan/GetClanInfo";
        public const string Join = "Clan/JoinClan";
        public const string Kick = "Clan/KickPlayer";
        public const string Leave = "Clan/LeaveClan";
        public const string UpdateDetails = "Clan/UpdateClanVisuals";

        public const string Id = "clanId";
        public const string Name = "name";
        public const string Description = "description";
        public const string Visuals = "visuals";
        public const string FuzzyName = "fuzzyName";
        public const string Member = "memberId";

        // In replies
        public const string Found = "clanIds";
    }

    public static class AdvertisingTracking
    {
        public const string Path = "Config/AdvertisingTrackingRequest";
        public const string ShowPrevious = "showPrevious", IsEnabled = "isEnabled";
    }
}
