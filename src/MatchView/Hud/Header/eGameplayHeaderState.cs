namespace Gorvash.MatchView;

[Flags]
public enum eGameplayHeaderState
{
    NONE = 0,
    SOULS = 2,
    PING = 4,
    TIMER = 8,
    RELICS = 16,
    SCORE = 32,
    ALTERED_STATES = 64,
    STICKERS = 128,
    ALL = SOULS | PING | TIMER | RELICS | SCORE | ALTERED_STATES | STICKERS,
    TUTORIAL_FIRST = NONE,
    TUTORIAL_SECOND = SOULS | RELICS,
}
