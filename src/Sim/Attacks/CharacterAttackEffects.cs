namespace Gorvash.Sim;

// The methods do nothing if the hero lacks this component. The `Remove…` methods remove the first equal effect only.
/// <summary>Effects a hero adds to every attack it creates.</summary>
[FrameData(653)]
public partial struct CharacterAttackEffects : IComponent
{
    /// <summary>Stat effects added to the hero's attacks.</summary>
    [AllocatedOnAdd] public FrameList<StatEffect> StatEffects;
    /// <summary>Status-stat effects added to the hero's attacks.</summary>
    [AllocatedOnAdd] public FrameList<StatusStatEffect> StatusStatEffects;

    public static void AddStatEffect(Frame frame, EntityRef hero, StatEffect effect)
    {
        if (frame.TryGet<CharacterAttackEffects>(hero, out var effects)) frame.Resolve(effects.Value.StatEffects).Add(effect);
    }

    public static void RemoveStatEffect(Frame frame, EntityRef hero, StatEffect effect)
    {
        if (frame.TryGet<CharacterAttackEffects>(hero, out var effects)) frame.Resolve(effects.Value.StatEffects).Remove(effect);
    }

    public static void AddStatusStatEffect(Frame frame, EntityRef hero, StatusStatEffect effect)
    {
        if (frame.TryGet<CharacterAttackEffects>(hero, out var effects)) frame.Resolve(effects.Value.StatusStatEffects).Add(effect);
    }

    public static void RemoveStatusStatEffect(Frame frame, EntityRef hero, StatusStatEffect effect)
    {
        if (frame.TryGet<CharacterAttackEffects>(hero, out var effects)) frame.Resolve(effects.Value.StatusStatEffects).Remove(effect);
    }
}
