namespace Gorvash.Sim;

/// Whom a detection looks for.
public enum eDetectionType : byte
{
    ANYTHING = 0,
    ONLY_ENEMIES = 1,
    ONLY_CHARACTERS = 2,
}
