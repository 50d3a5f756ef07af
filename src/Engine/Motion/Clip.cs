namespace Gorvash.Engine.Motion;

/// A movement written as code: a function that poses things for a moment, given in seconds from its start.
public sealed class Clip(string name, float seconds, Action<float> pose, bool loop = false)
{
    public string Name => name;
    public float Seconds => seconds;
    public bool Loop => loop;

    /// Past its end it starts over, or holds its last pose.
    public void Show(float time) => pose(loop && seconds > 0 ? time - MathF.Floor(time / seconds) * seconds : Math.Clamp(time, 0, seconds));
}
