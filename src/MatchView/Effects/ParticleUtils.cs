using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The ids of effects that code asks for by name.</summary>
static class ParticleUtils
{
    public const string SOUL_NAME = "SOUL", NONE = "NONE", HEAL = "HEAL", ALTERED_STATE_PREFIX = "ALTERED_STATE_";
    public const string CHARACTER_RESURRECTED = "CHARACTER_RESURRECTED", CHARACTER_DEATH = "CHARACTER_DEATH", ENEMY_DEATH = "ENEMY_DEATH";
    public const string ENEMY_SOUL_BLUE = "ENEMY_SOUL_BLUE", COLLECTABLE_SOUL_BLUE = "COLLECTABLE_SOUL_BLUE";
    public const string ENEMY_SOUL_GREEN = "ENEMY_SOUL_GREEN", COLLECTABLE_SOUL_GREEN = "COLLECTABLE_SOUL_GREEN";
    public const string ENEMY_SOUL_PURPLE = "ENEMY_SOUL_PURPLE", COLLECTABLE_SOUL_PURPLE = "COLLECTABLE_SOUL_PURPLE";
    public const string ENEMY_SOUL_GOLD = "ENEMY_SOUL_GOLD", COLLECTABLE_SOUL_GOLD = "COLLECTABLE_SOUL_GOLD";

    static readonly Dictionary<eAlteredStateType, string> AlteredStates =
        Enum.GetValues<eAlteredStateType>().ToDictionary(state => state,
            state => ALTERED_STATE_PREFIX + state.ToString().ToUpperInvariant());

    public static bool IsSoul(string id) => id.Contains(SOUL_NAME, StringComparison.Ordinal);

    public static string ToAlteredState(eAlteredStateType state) => AlteredStates.GetValueOrDefault(state) ?? ALTERED_STATE_PREFIX + state;

    public static string ToCollectableType(string id)
    {
        switch (id)
        {
            case ENEMY_SOUL_BLUE: return COLLECTABLE_SOUL_BLUE;
            case ENEMY_SOUL_GREEN: return COLLECTABLE_SOUL_GREEN;
            case ENEMY_SOUL_PURPLE: return COLLECTABLE_SOUL_PURPLE;
            case ENEMY_SOUL_GOLD: return COLLECTABLE_SOUL_GOLD;
            default:
                Log.Error($"Could not convert {id} to collectableType");
                return COLLECTABLE_SOUL_BLUE;
        }
    }
}
