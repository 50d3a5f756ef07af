/*
 * Fills the game's container: the game system as one shared instance that is also an `ITickable`,
 * then the feature installers, found by reflection in this assembly, and last the audio module.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// The game's root and its features.
sealed class GorvashInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GameSystem>().AsSelf().As<ITickable>().SingleInstance();

        var installers = ThisAssembly.GetTypes().Where(type => type.IsSubclassOf(typeof(FeatureInstaller)));
        // A new installer is picked up without a change here, but it needs a parameterless
        // constructor. Sorting by ordinal name makes the registration order independent of
        // reflection and locale.
        foreach (var installer in installers.OrderBy(type => type.Name, StringComparer.Ordinal))
            builder.RegisterModule((Module)Activator.CreateInstance(installer)!);
        builder.RegisterModule<AudioModule>();
    }
}
