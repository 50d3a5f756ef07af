using Autofac;

namespace Gorvash.Client.Services;

public sealed class AudioModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<AudioSettings>().SingleInstance();
        builder.RegisterType<GorvashSoundService>().As<IGorvashSoundService>().SingleInstance();
        builder.RegisterType<GorvashMusicService>().As<IGorvashMusicService>().SingleInstance();
    }
}
