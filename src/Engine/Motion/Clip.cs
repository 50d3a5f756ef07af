namespace Gorvash.Engine.Motion;

/// <summary>A movement written as code: a function that poses things for a moment, given in seconds from its start.</summary>
public sealed class Clip(float seconds, Action<float> pose, bool loop = false)
{
    public float Seconds => seconds;

    /// <summary>Past its end it starts over, or holds its last pose.</summary>
    public void Show(float time) => pose(loop && seconds > 0 ? time - MathF.Floor(time / seconds) * seconds : Math.Clamp(time, 0, seconds));
}
