namespace Gorvash.Sim;

/// Every navigator entity of the map.
[FrameData(863)]
public partial struct NavMeshNavigatorSceneManager : ISingleton
{
    /// Navigator entities of the map.
    public FrameList<EntityRef> SceneNavigators;
}
