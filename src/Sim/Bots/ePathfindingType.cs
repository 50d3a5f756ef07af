namespace Gorvash.Sim;

/// How a bot chooses where to go.
public enum ePathfindingType : byte
{
    RANDOM = 0,
    LESSER_COST = 1,
    CLOSEST_ENEMY = 2,
    SEEK_WEAKEST_CHARACTER_PHASE_2 = 3,
}
