/*
 * Keeps a list of obstacles within the given angle and distance, leaving out the source itself.
 * Update rebuilds it, and without detection data leaves the old list as it was.
 */
namespace Gorvash.Sim;

public partial struct AIDetection
{
    /// Lists what stands in a bot's way.
    public void Update(Frame frame)
    {
        if (!frame.TryFind(DetectionData, out var data)) return;

        data.TryGetPathfindingObstaclesInsideRange(frame, Source, new() { Angle = Angle, Distance = Distance }, out var obstacles);
        var detected = frame.Ensure(ref EntitiesDetected);
        detected.Clear();
        foreach (var obstacle in obstacles)
            if (obstacle != Source)
                detected.Add(obstacle);
    }

    /// <summary>
    /// Answers from the last Update; obstacles that are neither enemy nor character don't count.
    /// </summary>
    public readonly bool HasDetectedAnyTarget(Frame frame)
    {
        foreach (var entity in frame.Resolve(EntitiesDetected))
            if (frame.Has<Enemy>(entity) || frame.Has<Character>(entity))
                return true;
        return false;
    }
}
