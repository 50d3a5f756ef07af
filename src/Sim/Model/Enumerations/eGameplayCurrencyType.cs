namespace Gorvash.Sim;

/// What a hero earns within one match.
public enum eGameplayCurrencyType
{
    SOULS = 0,
    POINTS = 1,
}
