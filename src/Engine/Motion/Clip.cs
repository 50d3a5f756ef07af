namespace Gorvash.Engine.Motion;

/// <summary>An animation written as code: a function that poses nodes for a given time, in seconds from the start.</summary>
public sealed class Clip(float seconds, Action<float> pose, bool loop = false)
{
    public float Seconds => seconds;

    /// <summary>
    /// Poses for the given time in seconds. After its end, a looping clip starts over, and any other keeps its last pose.
    /// </summary>
    public void Show(float time) => pose(loop && seconds > 0 ? time - MathF.Floor(time / seconds) * seconds : Math.Clamp(time, 0, seconds));
}
