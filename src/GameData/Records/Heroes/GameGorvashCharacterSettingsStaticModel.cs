using Newtonsoft.Json;

namespace Gorvash.GameData;

/// What all heroes share in a match: what they start with, and what they yield when defeated.
public sealed class GameGorvashCharacterSettingsStaticModel
{
    public string id = "";
    [JsonProperty("character_souls_on_defeat")] public float characterSoulsOnDefeat;
    [JsonProperty("character_points_on_defeat")] public float characterPointsOnDefeat;
    [JsonProperty("multiple_attack_cadence")] public float multipleAttackCadence;
    [JsonProperty("initial_souls")] public int initialSouls;
    [JsonProperty("initial_points")] public int initialPoints;
}
