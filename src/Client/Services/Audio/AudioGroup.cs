using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// <summary>The volume of the music or of the effects, and the player's on/off setting for it. Only that setting is saved.</summary>
public abstract class AudioGroup
{
    readonly Preferences _preferences;
    readonly SoundGroup _group;
    readonly Setting<bool> _isOn;

    protected AudioGroup(Mixer mixer, Preferences preferences, SoundGroup group, Setting<bool> isOn)
    {
        Mixer = mixer;
        _preferences = preferences;
        _group = group;
        _isOn = isOn;
        Volume = 1;
        preferences.Stored += key =>
        {
            if (key == isOn.Key) Volume = 1;
        };
    }

    public bool IsMuted
    {
        get => !_preferences.Get(_isOn);
        set
        {
            _preferences.Set(_isOn, !value);
            _preferences.TrySave();
        }
    }

    /// <summary>From 0 to 1, and 0 while muted. Converted by the natural logarithm, so it falls faster than real decibels.</summary>
    public float Volume
    {
        get;
        set
        {
            field = IsMuted ? 0 : value;
            Apply();
        }
    }

    /// <summary>If true, the group is silent for now, whatever its volume is.</summary>
    public bool IsHushed
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    protected Mixer Mixer { get; }

    void Apply()
    {
        var volume = IsHushed ? 0 : Math.Clamp(Volume, 0, 1);
        Mixer.SetAttenuation(_group, 20 * MathF.Log(volume * 0.999f + 0.001f));
    }
}

public sealed class AudioModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        // At once, so that whoever has switched the sound off hears nothing.
        builder.RegisterType<SoundService>().SingleInstance().AsSelf().AutoActivate();
        builder.RegisterType<MusicService>().SingleInstance().AsSelf().AutoActivate();

        builder.RegisterType<GorvashSoundService>().As<IGorvashSoundService>().SingleInstance();
        builder.RegisterType<GorvashMusicService>().As<IGorvashMusicService>().SingleInstance();
    }
}
