namespace Gorvash.Sim;

/// An entity moved along nav-mesh paths.
[FrameData(859)]
public partial struct NavMeshNavigator : IComponent
{
    public eNavigationState state;
    public EntityRef self;
}

/// Whether a navigator follows a path.
public enum eNavigationState : byte
{
    IDLE = 0,
    MOVING = 1,
}
