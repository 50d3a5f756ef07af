using Autofac;
using Gorvash.Engine.Sound;
using Gorvash.Engine.UI;

namespace Gorvash.Engine;

/// <summary>Binds content, texts, pictures, preferences and sound. Without a path the preferences live in memory.</summary>
public sealed class EngineModule(string contentRoot, string? preferencesPath = null, bool audible = false) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new ContentFiles(contentRoot));
        builder.RegisterType<Texts>().SingleInstance();
        builder.Register(_ => new Preferences(preferencesPath)).SingleInstance();
        builder.RegisterType<SpriteBook>().SingleInstance();
        builder.RegisterType<TextTags>().SingleInstance();
        builder.RegisterType<SoundBook>().SingleInstance();
        builder.RegisterType<Mixer>().SingleInstance();
        if (audible) builder.RegisterType<Speaker>().SingleInstance().AutoActivate();
    }
}
