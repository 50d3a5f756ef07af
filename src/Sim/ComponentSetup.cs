/*
 * Holds the table of component types, built once when the class is first used. A type's place in
 * the list is its index, so an insertion shifts the types behind it: a new entry between Attack
 * (2) and AttackGenerator (3) would move the latter to 4.
 */
namespace Gorvash.Sim;

/// <summary>
/// Ordinal order compares character codes, so capitals sort before small letters and a name sorts
/// before its own extensions. AIDetection therefore precedes AlteredStatesController ('I' is 73,
/// 'l' is 108), and Skill precedes SkillsController.
/// </summary>
public static class ComponentSetup
{
    /// <summary>All component types, in ordinal order of their names. Snapshots and checksums depend on this order.</summary>
    public static IReadOnlyList<Type> Types { get; } =
    [
        typeof(AIDetection), typeof(AlteredStatesController), typeof(Attack), typeof(AttackGenerator), typeof(AttackTrajectoryInfo),
        typeof(AuraEffectCooldown), typeof(AutoAttack), typeof(AutoTechnique), typeof(BallisticAttacksGenerator), typeof(Booster),
        typeof(BoosterSpawner), typeof(BoosterSpawnersManager), typeof(BotBehaviour), typeof(Character), typeof(CharacterAttackEffects),
        typeof(CharacterAttackGenerators), typeof(CharacterCurrencies), typeof(CharacterRotationMovementData),
        typeof(CharacterShopListGenerator), typeof(CharacterSpawnPoint), typeof(CharacterSpawnPointManager), typeof(CharacterTechniques),
        typeof(CollidersManager), typeof(CopyMovement), typeof(DefinitiveTechnique), typeof(Detection), typeof(DoorCollider),
        typeof(DoorSwitch), typeof(Enemy), typeof(EnemySpawnZone), typeof(EnemyWave), typeof(EnemyWavesManager),
        typeof(GuidedAttackTrajectoryInfo), typeof(Health), typeof(InputModifier), typeof(Inventory), typeof(Invincibility),
        typeof(MatchTimer), typeof(Movement), typeof(NavMeshCostModifier), typeof(NavMeshModifierManager), typeof(NavMeshNavigator),
        typeof(NavMeshNavigatorSceneManager), typeof(PlayerLink), typeof(PlayerPositions), typeof(PlayerWallsManager), typeof(Relic),
        typeof(ScheduleManager), typeof(SequentialTargetAttack), typeof(Shield), typeof(Shop), typeof(Skill), typeof(SkillsController),
        typeof(SpawnPoint), typeof(Statistics), typeof(Stats), typeof(StatusStats), typeof(TriggerArea),
    ];
}
