namespace Gorvash.Engine.Motion;

/// <summary>A movement written as code: a function that poses things for a moment, given in seconds from its start.</summary>
public sealed class Clip(float seconds, Action<float> pose, bool loop = false)
{
    public float Seconds => seconds;

    /// <summary>Poses for a time in seconds. After its end, a looping clip starts over, and any other keeps its last pose.</summary>
    public void Show(float time) => pose(loop && seconds > 0 ? time - MathF.Floor(time / seconds) * seconds : Math.Clamp(time, 0, seconds));
}
