/*
 * Holds one prize as JSON, with its kind kept as raw text in TypeName and offered as an enum
 * through Type.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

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

    /// <summary>
    /// Compares exact, case-sensitive names: "ITEMS" gives ITEMS, but "items", null or an unknown
    /// name gives NONE.
    /// </summary>
    [JsonIgnore]
    public GachaType Type
    {
        get => Enum.GetValues<GachaType>().FirstOrDefault(type => type.ToString() == TypeName);
        set => TypeName = value.ToString();
    }
}

/// <summary>
/// NONE must keep the value 0, since that is what FirstOrDefault returns when no name matches.
/// </summary>
public enum GachaType { NONE, RESOURCES, ITEMS, CHARACTERS, SKINS }
