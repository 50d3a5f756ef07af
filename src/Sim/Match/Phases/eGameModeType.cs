namespace Gorvash.Sim;

/// The kinds of match.
public enum eGameModeType
{
    TUTORIAL = 0,
    ONBOARDING = 1,
    COMPETITIVE = 2,
}
