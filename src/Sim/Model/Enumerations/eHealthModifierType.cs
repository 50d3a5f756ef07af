namespace Gorvash.Sim;

/// The direction of a change in health.
public enum eHealthModifierType
{
    Damage = 0,
    Healing = 1,
}
