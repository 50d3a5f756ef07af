namespace Gorvash.Sim;

public static class AlteredStatesHelper
{
    /// <summary>Applies each type once, with the longest duration given for it, in the order in which the types first appear.</summary>
    public static void Apply(
        Frame frame, EntityRef creator, EntityRef source, EntityRef target, ReadOnlySpan<AlteredStateConfiguration> configurations)
    {
        if (configurations.IsEmpty || !frame.TryGet<AlteredStatesController>(target, out var controller)) return;

        foreach (var state in Merge(configurations, frame.Scratch<AlteredStateConfiguration>(configurations.Length)))
            controller.Value.Apply(frame, creator, source, target, state.Type, state.Duration);
    }

    /// <summary>Applies all given states in order. Returns false if the target is immune or can't have altered states.</summary>
    public static bool ApplyEach(
        Frame frame, EntityRef creator, EntityRef source, EntityRef target, ReadOnlySpan<AlteredStateConfiguration> configurations)
    {
        if (!frame.TryGet<AlteredStatesController>(target, out var controller) || controller.Value.Immune) return false;

        foreach (var state in configurations) controller.Value.Apply(frame, creator, source, target, state.Type, state.Duration);
        return true;
    }

    public static bool CheckCanAttack(Frame frame, EntityRef entity, bool withoutController = true) =>
        frame.TryGet<AlteredStatesController>(entity, out var controller) ? controller.Value.CanAttack(frame) : withoutController;

    static Span<AlteredStateConfiguration> Merge(ReadOnlySpan<AlteredStateConfiguration> given, Span<AlteredStateConfiguration> merged)
    {
        var count = 0;
        foreach (var state in given)
        {
            var index = 0;
            while (index < count && merged[index].Type != state.Type) index++;

            if (index == count) merged[count++] = state;
            else if (state.Duration > merged[index].Duration) merged[index] = state;
        }
        return merged[..count];
    }
}
