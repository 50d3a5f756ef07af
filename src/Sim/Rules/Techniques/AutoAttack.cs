namespace Gorvash.Sim;

public partial struct AutoAttack
{
    public void Initialize(Frame frame) => Technique = frame.Get<CharacterTechniques>(Source).BasicTechnique;

    /// Fires as soon as the cooldown is over and there is a target, and turns the hero towards it.
    public readonly void Update(Frame frame, EntityRef entity)
    {
        if (!frame.TryGet<AutoTechnique>(Technique, out var technique) || !technique.Value.CooldownTimer.HasFinished) return;
        if (!frame.TryGet<Detection>(Source, out var detection) || !detection.Value.HasTarget) return;

        var target = detection.Value.Target;
        technique.Value.Trigger(frame, Source, target);
        if (frame.TryGet<CharacterRotationMovementData>(Source, out var rotation)) rotation.Value.TriggerAutoAttack(frame, entity, target);
    }
}
