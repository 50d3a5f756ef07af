namespace Gorvash.Sim;

/// Why a match ended for a player.
public enum GameOverReason
{
    CharacterDead = 0,
    AllCharactersDead = 1,
    TimeOut = 2,
}
