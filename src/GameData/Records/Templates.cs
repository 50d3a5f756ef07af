using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A character template of the general game model. Its accessors hand out copies.
public sealed class CharacterStaticModel
{
    public string id = "";
    public string? name;
    public string? view;
    public int rarity;
    public int max_level;
    public string[]? evolution_items;
    public int[]? evolution_quantity;
    public string[]? evolution_resources;
    public int[]? evolution_amounts;
    public string? evolution_target;
    public int[]? experience_required;
    public string? exp_curve;
    public int[]? hp;
    public string? hp_curve;

    [JsonIgnore] public int[] HP => [.. hp ?? []];
    [JsonIgnore] public string[] EvolutionItems => [.. evolution_items ?? []];
    [JsonIgnore] public int[] EvolutionQuantity => [.. evolution_quantity ?? []];
    [JsonIgnore] public int[] EvolutionAmount => [.. evolution_amounts ?? []];
    [JsonIgnore] public int[] ExperienceRequired => [.. experience_required ?? []];
    [JsonIgnore] public string?[] EvolutionResources => evolution_resources is null ? new string?[10] : [.. evolution_resources];
}
