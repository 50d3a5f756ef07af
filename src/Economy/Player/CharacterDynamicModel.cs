/*
 * Holds one owned character as JSON. Level and Xp store nothing themselves: they read and write
 * ObservedLevel and ObservedXp, so deserializing into an existing instance also notifies whoever
 * has subscribed to those.
 */
using Newtonsoft.Json;
using R3;

namespace Gorvash.Economy;

/// A character that the player owns.
public sealed class CharacterDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }
    [JsonProperty("fragments")] public int Fragments { get; set; }
    [JsonProperty("current_health")] public int CurrentHealth { get; set; }
    [JsonProperty("equipped_items")] public string[]? EquippedItems { get; set; }
    [JsonProperty("inventories")] public string[]? Inventories { get; set; }

    [JsonProperty("level")]
    public int Level { get => ObservedLevel.Value; set => ObservedLevel.Value = value; }

    [JsonProperty("xp")]
    public int Xp { get => ObservedXp.Value; set => ObservedXp.Value = value; }

    /// <summary>
    /// Kept out of the JSON because Level already carries the same number.
    /// </summary>
    [JsonIgnore] public ReactiveProperty<int> ObservedLevel { get; } = new();
    [JsonIgnore] public ReactiveProperty<int> ObservedXp { get; } = new();
}
