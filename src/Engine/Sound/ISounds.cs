namespace Gorvash.Engine.Sound;

public interface ISounds
{
    /// From 0 to 1, over all sounds.
    float Volume { get; set; }

    /// Plays a recipe of content/sounds. A pitch of 2 is an octave up.
    void Play(string name, float volume = 1, float pitch = 1);
}

/// For a program without a window.
sealed class Silence : ISounds
{
    public float Volume { get; set; } = 1;

    public void Play(string name, float volume = 1, float pitch = 1) { }
}
