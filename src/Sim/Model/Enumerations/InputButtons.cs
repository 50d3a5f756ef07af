namespace Gorvash.Sim;

/// The buttons of a player's input.
[Flags]
public enum InputButtons
{
    DefinitiveActionButton = 1,
}
