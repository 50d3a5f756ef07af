namespace Gorvash.Sim;

/// The element of an attack.
public enum eAttackType : byte
{
    Normal = 0,
    Fire = 1,
    Ice = 2,
    Electric = 3,
}
