using Autofac;
using Gorvash.Engine.Sound;

namespace Gorvash.Engine;

/// Binds content, texts, preferences and sound. Without a path the preferences live in memory.
public sealed class EngineModule(string contentRoot, string? preferencesPath = null, bool audible = false) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new ContentFiles(contentRoot));
        builder.RegisterType<Texts>().SingleInstance();
        builder.Register(_ => new Preferences(preferencesPath)).SingleInstance();
        builder.RegisterType<SoundBook>().SingleInstance();
        builder.RegisterType(audible ? typeof(Speaker) : typeof(Silence)).As<ISounds>().SingleInstance();
    }
}
