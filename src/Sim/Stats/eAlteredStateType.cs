namespace Gorvash.Sim;

/// <summary>Temporary conditions of a fighter, such as burning or being frozen.</summary>
public enum eAlteredStateType : byte
{
    None = 0,
    Burn = 1,
    Cold = 2,
    Paralyzed = 3,
    DuziDefi = 4,
    Ridadez = 5,
    Frozen = 6,
    Sticky = 7,
    DuziPsv = 8,
    Red = 9,
    Blue = 10,
    Green = 11,
    Cursed = 12,
    Toxic = 13,
    DoveduPsv = 14,
    VoziDefi = 15,
    VoziPsv = 16,
}
