/*
 * Answers what a hero's ultimate blocks at the moment, by combining the technique's state with
 * flags from its data asset. The queries go through TryGetDefinitive, and missing data also gives
 * false.
 */
namespace Gorvash.Sim;

/// <summary>Queries about a hero's ultimate. All of them return false if the hero has none.</summary>
public partial struct Character
{
    public static bool IsAttackBlockedByDefinitive(Frame frame, EntityRef hero) =>
        TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsTriggered
        && technique.Value.FindData(frame) is { keepAutoAttack: false };

    public static bool IsWaitingDefinitive(Frame frame, EntityRef hero) =>
        TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsWaitingAnimationAttack
        && technique.Value.FindData(frame) is { blockMovementDuringDefinitiveDelay: true };

    /// <summary>
    /// A triggered ultimate whose data sets blockMovementDuringDefinitiveDelay gives false here
    /// too.
    /// </summary>
    public static bool IsDefinitiveTriggered(Frame frame, EntityRef hero) =>
        TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsTriggered
        && technique.Value.FindData(frame) is { blockMovementDuringDefinitiveDelay: false };

    public static bool TryGetDefinitive(Frame frame, EntityRef hero, out Ref<DefinitiveTechnique> technique)
    {
        // The component sits on an entity of its own, which the hero's CharacterTechniques refers
        // to, so two lookups must succeed.
        technique = default;
        return frame.TryGet<CharacterTechniques>(hero, out var techniques)
            && frame.TryGet(techniques.Value.DefinitiveTechnique, out technique);
    }
}
