namespace Gorvash.Sim;

/// What is counted for an entity during a match.
public enum eStatisticType : byte
{
    NONE = 0,
    BASIC_ATTACK_COUNT = 1,
    DEFINITIVE_ATTACK_COUNT = 2,
    RESURRECTS_USED = 3,
    BASIC_ATTACK_HERO_COUNT = 4,
    ATTACK_ENEMIES_PENETRATED = 20,
    DAMAGE_APPLIED = 30,
    DEFINITIVE_ATTACKS_TRIGGERED = 40,
    RECEIVED_ATTACK_HIT = 50,
    ENEMY_DEFEATED = 100,
    ENEMY_BOSS_DEFEATED = 101,
    CHARACTER_KILLED = 102,
    RELIC_BOUGHT = 200,
}
