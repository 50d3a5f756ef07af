namespace Gorvash.Sim;

/// The settings of the machinery under a match.
public sealed class SimulationConfig : Asset
{
    /// What the client does with its scene when the map changes.
    public AutoLoadSceneFromMapMode AutoLoadSceneFromMap = AutoLoadSceneFromMapMode.UnloadPreviousSceneThenLoad;
    public int ThreadCount = 2;
    public int HeapPageShift = 15;
    public int HeapPageCount = 256;
    public FP ChecksumSnapshotHistoryLengthSeconds = 3;

    public enum AutoLoadSceneFromMapMode
    {
        Disabled = 0,
        UnloadPreviousSceneThenLoad = 2,
    }
}
