namespace Gorvash.Sim;

/// An entity moved along nav-mesh paths.
[FrameData(859)]
public partial struct NavMeshNavigator : IComponent
{
    public eNavigationState state;
    public EntityRef self;
}
