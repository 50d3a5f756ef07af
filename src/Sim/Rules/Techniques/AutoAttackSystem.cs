namespace Gorvash.Sim;

/// Heroes attack by themselves, unless their ultimate or an altered state keeps them from it.
public sealed class AutoAttackSystem : GameplaySystem<AutoAttack>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AutoAttack autoAttack)
    {
        if (CanAutoAttack(frame, entity)) autoAttack.Update(frame, entity);
    }

    public static bool CanAutoAttack(Frame frame, EntityRef entity) =>
        !Character.IsAttackBlockedByDefinitive(frame, entity) && AlteredStatesHelper.CheckCanAttack(frame, entity, true);
}
