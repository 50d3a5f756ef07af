using Gorvash.Server;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shell;

/// <summary>What only the server knows of the shell's demo data: content/shell/server.json.</summary>
sealed class ShellContent
{
    static readonly string Folder = Path.Combine(ContentFolder.Root, "shell");

    /// <summary>Read when it is first asked for, and the same for as long as the program runs.</summary>
    public static ShellContent Current => field ??= Json.Read<ShellContent>(File.ReadAllText(Path.Combine(Folder, "server.json")));

    [JsonProperty("character")] public string MainCharacter { get; init; } = "";

    /// <summary>What new players have in their inventories: by the inventory's template, the quantities by the item's template.</summary>
    [JsonProperty("items")] public Dictionary<string, OrderedDictionary<string, int>> FirstItems { get; init; } = [];

    /// <summary>The templates of the chests. Each player always has one of each.</summary>
    [JsonProperty("chests")] public string[] Chests { get; init; } = [];

    [JsonProperty("free_chest")] public string FreeChest { get; init; } = "";

    /// <summary>The store packs that are on sale anew each day.</summary>
    [JsonProperty("sales")] public string[] Sales { get; init; } = [];

    [JsonProperty("incremental_sales")] public JArray IncrementalSales { get; init; } = [];

    /// <summary>The groups whose quests are drawn anew each day.</summary>
    [JsonProperty("quests")] public string[] Quests { get; init; } = [];

    [JsonProperty("letters")] public DailyLetter[] Letters { get; init; } = [];

    [JsonProperty("gacha")] JObject Gacha { get; init; } = [];

    /// <summary>The game's data with the shell's laid over it, key by key.</summary>
    public static GameDataDocument AssembleDocument()
    {
        var gameData = GameDataDocument.Assemble().GameData;
        gameData.Merge(GameDataDocument.Assemble(Folder).GameData, new() { MergeArrayHandling = MergeArrayHandling.Replace });
        return new GameDataDocument(gameData);
    }

    /// <summary>Draws the prizes of a gacha. Each draw needs a new controller, because it uses up the controller's chest.</summary>
    public Prize[] Roll(string? gacha, Random chance)
    {
        var controller = new GachaController(chance);
        controller.SetDefinition(Gacha.ToString(Formatting.None));
        var rolled = controller.Launch(gacha ?? "") ?? throw new Refusal(ErrorCodes.GachaNotFound, $"there is no gacha {gacha}");
        return [.. Json.Read<GachaPrizesModel[]>(rolled).Select(prize => new Prize(prize.TypeName ?? "", prize.Json ?? "", prize.Value))];
    }
}

/// <summary>A message that every player gets each day, with fixed resources or with whatever a gacha gives.</summary>
sealed class DailyLetter
{
    [JsonProperty("type")] public string Type { get; init; } = "";
    [JsonProperty("from")] public string From { get; init; } = "";
    [JsonProperty("text")] public string Text { get; init; } = "";
    [JsonProperty("gacha")] public string Gacha { get; init; } = "";
    [JsonProperty("resources")] public Dictionary<string, int> Resources { get; init; } = [];
}
