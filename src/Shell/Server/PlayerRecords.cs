using Newtonsoft.Json;

namespace Gorvash.Server;

sealed partial class PlayerData
{
    public const string MainCharacterKey = "MAIN_PLAYER";

    public Dictionary<string, CharacterDynamicModel> Characters => Records<CharacterDynamicModel>(Wire.ShellTables.Characters);

    public CharacterDynamicModel MainCharacter => Characters[MainCharacterKey];

    public Dictionary<string, BuildingDynamicModel> Buildings => Records<BuildingDynamicModel>(Wire.ShellTables.Buildings);

    public Dictionary<string, ItemDynamicModel> Items => Records<ItemDynamicModel>(Wire.ShellTables.Items);

    public Dictionary<string, InventoryDynamicModel> Inventories => Records<InventoryDynamicModel>(Wire.ShellTables.Inventories);

    public Dictionary<string, ChestDynamicModel> PlayerChests => Records<ChestDynamicModel>(Wire.ShellTables.PlayerChests);

    public Dictionary<string, ChestDynamicModel> FreeChests => Records<ChestDynamicModel>(Wire.ShellTables.FreeChests);

    public Dictionary<string, SaleDynamicModel> Sales => Records<SaleDynamicModel>(Wire.ShellTables.Sales);

    public Dictionary<string, IncrementalSaleDynamicModel> IncrementalSales =>
        Records<IncrementalSaleDynamicModel>(Wire.ShellTables.IncrementalSales);

    public ShellNotes ShellNotes => Private<ShellNotes>("shell");
}

sealed class ShellNotes
{
    /// When the sales were last dealt.
    public int SalesDay { get; set; }

    /// The clans that the player last asked about.
    public string[] ClansInView { get; set; } = [];
}

// Left out for whoever has never been in a clan.
sealed partial class Account
{
    [JsonProperty("clanId", NullValueHandling = NullValueHandling.Ignore)] public string? ClanId { get; set; }
    [JsonProperty("clanName", NullValueHandling = NullValueHandling.Ignore)] public string? ClanName { get; set; }
    [JsonProperty("clanLeaveDate", NullValueHandling = NullValueHandling.Ignore)] public int? ClanLeaveDate { get; set; }
    [JsonProperty("clanExpelDate", NullValueHandling = NullValueHandling.Ignore)] public int? ClanExpelDate { get; set; }
}
