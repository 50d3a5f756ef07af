using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>What the server keeps of a player for the shell.</summary>
static class PlayerRecords
{
    extension(PlayerData data)
    {
        public Dictionary<string, CharacterDynamicModel> Characters => data.Records<CharacterDynamicModel>(Wire.ShellTables.Characters);

        public CharacterDynamicModel MainCharacter => data.Characters[GameDynamicModel.MainPlayer];

        public Dictionary<string, BuildingDynamicModel> Buildings => data.Records<BuildingDynamicModel>(Wire.ShellTables.Buildings);

        public Dictionary<string, ItemDynamicModel> Items => data.Records<ItemDynamicModel>(Wire.ShellTables.Items);

        public Dictionary<string, InventoryDynamicModel> Inventories => data.Records<InventoryDynamicModel>(Wire.ShellTables.Inventories);

        public Dictionary<string, ChestDynamicModel> PlayerChests => data.Records<ChestDynamicModel>(Wire.ShellTables.PlayerChests);

        public Dictionary<string, ChestDynamicModel> FreeChests => data.Records<ChestDynamicModel>(Wire.ShellTables.FreeChests);

        public Dictionary<string, SaleDynamicModel> Sales => data.Records<SaleDynamicModel>(Wire.ShellTables.Sales);

        public Dictionary<string, IncrementalSaleDynamicModel> IncrementalSales =>
            data.Records<IncrementalSaleDynamicModel>(Wire.ShellTables.IncrementalSales);

        public ShellNotes ShellNotes => data.Private<ShellNotes>("shell");
    }

    // These are sent to the client as part of its account. They are missing for a player who has never been in a clan.
    extension(Account account)
    {
        public string? ClanId { get => account.Read<string?>("clanId"); set => account.Further["clanId"] = value; }

        public string? ClanName { get => account.Read<string?>("clanName"); set => account.Further["clanName"] = value; }

        public int? ClanLeaveDate { get => account.Read<int?>("clanLeaveDate"); set => account.Further["clanLeaveDate"] = value; }

        public int? ClanExpelDate { get => account.Read<int?>("clanExpelDate"); set => account.Further["clanExpelDate"] = value; }

        T? Read<T>(string key) => account.Further.TryGetValue(key, out var value) ? value.ToObject<T>() : default;
    }
}

sealed class ShellNotes
{
    /// <summary>The day on which the player last got new sales, letters and quests.</summary>
    public int SalesDay { get; set; }

    /// <summary>The clans that the player last asked about.</summary>
    public string[] ClansInView { get; set; } = [];
}
