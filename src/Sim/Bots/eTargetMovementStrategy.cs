namespace Gorvash.Sim;

/// How a bot moves relative to its target.
public enum eTargetMovementStrategy : byte
{
    NONE = 0,
    AVOID_ENTITIES_ABSOLUTE = 1,
    FIGHT_WEAKEST_CHARACTER = 2,
}
