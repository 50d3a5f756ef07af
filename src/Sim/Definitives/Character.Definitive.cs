namespace Gorvash.Sim;

/// A hero: its hero data id and definitive-technique aiming state.
[FrameData(647)]
public partial struct Character : IComponent
{
    /// The hero faces the definitive technique's aim.
    public bool RotateWithDefinitive;
    /// Last non-zero aim of the definitive technique.
    public FPVector2 PreviousValidDefinitiveDirection;
    /// Id of the hero's character data asset.
    public QStringUtf8_27 DataId;

    /// Lets go of what the hero holds. The entity itself stays for the game-over rules.
    public static void Dispose(Frame frame, EntityRef hero)
    {
        if (frame.TryGet<Stats>(hero, out var stats)) stats.Value.Dispose(frame);
        if (frame.TryGet<StatusStats>(hero, out var statusStats)) statusStats.Value.Dispose(frame);
        if (frame.TryGet<Inventory>(hero, out var inventory)) inventory.Value.Dispose(frame);
        if (frame.TryGet<SkillsController>(hero, out var skills)) skills.Value.Dispose(frame, hero);
        if (frame.TryGet<CharacterTechniques>(hero, out var techniques)) techniques.Value.Dispose(frame);
    }

    public static bool IsDead(Frame frame, EntityRef hero) => frame.TryGet<Health>(hero, out var health) && health.Value.IsDead;

    public static bool CheckCanAttack(Frame frame, EntityRef hero) => AlteredStatesHelper.CheckCanAttack(frame, hero);

    public static bool IsAttackBlockedByDefinitive(Frame frame, EntityRef hero) =>
        TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsTriggered
        && technique.Value.FindData(frame) is { keepAutoAttack: false };

    public static bool IsWaitingDefinitive(Frame frame, EntityRef hero) =>
        TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsWaitingAnimationAttack
        && technique.Value.FindData(frame) is { blockMovementDuringDefinitiveDelay: true };

    public static bool IsDefinitiveTriggered(Frame frame, EntityRef hero) =>
        TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsTriggered
        && technique.Value.FindData(frame) is { blockMovementDuringDefinitiveDelay: false };

    public static bool TryGetDefinitive(Frame frame, EntityRef hero, out Ref<DefinitiveTechnique> technique)
    {
        technique = default;
        return frame.TryGet<CharacterTechniques>(hero, out var techniques)
            && frame.TryGet(techniques.Value.DefinitiveTechnique, out technique);
    }
}
