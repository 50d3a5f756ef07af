/*
 * Declares the signals for attacks, techniques and shields. Attacks go from creation through hits
 * to disabling, and definitive techniques have four: ready, trigger, start and finish. Shield
 * signals separate the loss of one shield from deactivation.
 */
namespace Gorvash.Sim;

public interface ISignalOnCreateAttack : ISignal
{
    void OnCreateAttack(Frame frame, EntityRef attackEntity, EntityRef sourceEntity);
}

public interface ISignalOnAttackHitEntity : ISignal
{
    /// <summary>
    /// Passes the source as well as the attack, whereas EventAttackImpact names only attack and
    /// target.
    /// </summary>
    void OnAttackHitEntity(Frame frame, EntityRef attack, EntityRef source, EntityRef target);
}

public interface ISignalOnDisableAttack : ISignal
{
    void OnDisableAttack(Frame frame, EntityRef attackEntity);
}

public interface ISignalOnAutoTechniqueStart : ISignal
{
    /// <summary>
    /// Source precedes technique, but the technique events put the technique first. Both are
    /// EntityRef, so swapped arguments still compile.
    /// </summary>
    void OnAutoTechniqueStart(Frame frame, EntityRef source, EntityRef technique, EntityRef target);
}

public interface ISignalOnDefinitiveTechniqueReady : ISignal
{
    /// <summary>
    /// Has no matching event, unlike trigger, start and finish.
    /// </summary>
    void OnDefinitiveTechniqueReady(Frame frame, EntityRef source, EntityRef technique);
}

public interface ISignalOnDefinitiveTechniqueTrigger : ISignal
{
    void OnDefinitiveTechniqueTrigger(Frame frame, EntityRef source, EntityRef technique);
}

public interface ISignalOnDefinitiveTechniqueStart : ISignal
{
    void OnDefinitiveTechniqueStart(Frame frame, EntityRef source, EntityRef technique);
}

public interface ISignalOnDefinitiveTechniqueFinish : ISignal
{
    void OnDefinitiveTechniqueFinish(Frame frame, EntityRef source, EntityRef technique);
}

public interface ISignalOnShieldedAttack : ISignal
{
    void OnShieldedAttack(Frame frame, EntityRef shieldEntity, EntityRef shieldedAttack);
}

public interface ISignalOnShieldActivate : ISignal
{
    void OnShieldActivate(Frame frame, EntityRef shieldEntity);
}

public interface ISignalOnShieldRemoveOne : ISignal
{
    void OnShieldRemoveOne(Frame frame, EntityRef shieldEntity);
}

public interface ISignalOnShieldDeactivate : ISignal
{
    void OnShieldDeactivate(Frame frame, EntityRef shieldEntity);
}
