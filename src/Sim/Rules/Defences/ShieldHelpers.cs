/*
 * Lets callers ask about or spend a shield without first checking that the entity has one.
 */
namespace Gorvash.Sim;

public static class ShieldHelpers
{
    /// <summary>
    /// A shield that is cooling down counts as none.
    /// </summary>
    public static bool HasShield(Frame frame, EntityRef entity) => frame.TryGet<Shield>(entity, out var shield) && shield.Value.IsActive;

    /// <summary>
    /// Does nothing without the component. Whether the shield is active is not checked here;
    /// HasShield tells that.
    /// </summary>
    public static void RemoveOne(Frame frame, EntityRef entity)
    {
        if (frame.TryGet<Shield>(entity, out var shield)) shield.Value.RemoveOne(frame);
    }

    /// For debugging.
    public static string ShieldToString(Frame frame, EntityRef entity)
    {
        if (!frame.Exists(entity)) return "No entity";
        if (!frame.Has<Shield>(entity)) return "No shield";

        var shield = frame.Get<Shield>(entity);
        var max = shield.MaxCharges(frame);
        return shield.IsActive
            ? $"Shield is active. Remaining hits are {shield.Charges(frame)} (MaxShieldCount: {max})"
            : $"Shield is inactive. Remaining cooldown time is {shield.CooldownTimer.TimeLeft} (MaxShieldCount: {max})";
    }
}
