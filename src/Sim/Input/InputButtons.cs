/*
 * Keeps button states as bits; setting or clearing returns a new value, which the caller must
 * store.
 */
namespace Gorvash.Sim;

/// The buttons of a player's input.
[Flags]
public enum InputButtons
{
    DefinitiveActionButton = 1,
}

public static class InputButtonsExtensions
{
    /// <summary>
    /// A combined flag needs all its bits set.
    /// </summary>
    public static bool IsFlagSet(this InputButtons value, InputButtons flag) => (value & flag) == flag;

    public static InputButtons SetFlag(this InputButtons value, InputButtons flag) => value | flag;

    public static InputButtons ClearFlag(this InputButtons value, InputButtons flag) => value & ~flag;
}
