namespace Gorvash.Sim;

/// Whether a navigator follows a path.
public enum eNavigationState : byte
{
    IDLE = 0,
    MOVING = 1,
}
