using Newtonsoft.Json;

namespace Gorvash.Economy;

/// One prize as the game data promises it.
public readonly record struct Prize(string Type, string Id, int Amount)
{
    public const string ResourceType = "resource", HeroType = "hero", SkinType = "skin";

    /// A stop of the trophy road that announces a part of the game, by the text "UI_<ID>_TITLE". It gives nothing.
    public const string FeatureType = "feature";

    public static Prize Resource(string id, int amount) => new(ResourceType, id, amount);

    public static Prize Hero(string id) => new(HeroType, id, 1);

    public static Prize Skin(string id) => new(SkinType, id, 1);

    /// The prizes of a record that keeps them in three parallel lists.
    public static IEnumerable<Prize> Zip(string[]? types, string[]? ids, int[]? amounts) =>
        (ids ?? []).Select((id, row) => new Prize(types.Row(row), id, amounts.Row(row)));
}

/// One prize of a reward.
public sealed class GachaPrizesModel
{
    [JsonProperty("type")] public string? TypeName { get; set; }

    /// What the prize is, as the server describes it.
    [JsonProperty("json")] public string? Json { get; set; }

    [JsonProperty("value")] public int Value { get; set; }
    [JsonProperty("highlight")] public bool Highlight { get; set; }
    [JsonProperty("items_created")] public string[]? ItemsCreated { get; set; }
    [JsonProperty("characters_created")] public string[]? CharactersCreated { get; set; }
    [JsonProperty("extraValue")] public int ExtraValue { get; set; }
    [JsonProperty("extraGems")] public int ExtraGems { get; set; }

    [JsonIgnore]
    public GachaType Type
    {
        get => Enum.GetValues<GachaType>().FirstOrDefault(type => type.ToString() == TypeName);
        set => TypeName = value.ToString();
    }
}

public enum GachaType { NONE, RESOURCES, ITEMS, CHARACTERS, SKINS }
