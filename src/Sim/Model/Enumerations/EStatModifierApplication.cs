namespace Gorvash.Sim;

/// How long a change to a stat lasts.
public enum EStatModifierApplication : byte
{
    None = 0,
    Permanent = 1,
    Temporary = 2,
    TemporaryAttackNumber = 3,
}
