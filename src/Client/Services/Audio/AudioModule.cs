using Autofac;

namespace Gorvash.Client;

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
