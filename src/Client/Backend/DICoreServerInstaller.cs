/*
 * Wires up what a call needs on its way to the server, then downloads, sign-in and the account's
 * controller. `CallFactory` creates the calls, and each takes its services from the one shared
 * `CallContext`.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Registers the services for backend and sign-in. If `keyPath` is null, only the preferences keep the account's key.</summary>
sealed class DICoreServerInstaller(CoreServerSettings settings, string? keyPath = null) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(settings);
        builder.RegisterInstance(new GameSettings());
        builder.RegisterInstance(TimeProvider.System);
        // Registered as `Random`, the type that consumers ask for. Calls draw their `CallId` from
        // it.
        builder.RegisterInstance<Random>(new SecretChance());
        // One object under three types, so that a corrected reference time reaches everyone who
        // reads the clock.
        builder.RegisterType<ServerTimeController>().AsSelf().As<ITimeProvider, ITickable>().SingleInstance();

        builder.RegisterType<HttpTransport>().SingleInstance();
        builder.RegisterType<CallSecuritySigner>().As<ISecuritySigner>().SingleInstance();
        builder.RegisterType<WebCallDefaultScheduler>().As<IWebCallScheduler>().SingleInstance();
        builder.RegisterOnNode<WebCallJsonEngine>().As<IWebCallEngine>();
        builder.RegisterType<WebCallJsonEngineEventsHandler>().As<IInitializable>().SingleInstance();
        builder.RegisterType<ServerTrouble>().AsSelf().As<IInitializable>().SingleInstance();
        // Fills the optional `Listener` of `CallContext`. Without this registration it would be
        // null, and calls would start and finish unannounced.
        builder.RegisterType<ServerCallEvents>().AsSelf().As<IServerCallEventsListener>().SingleInstance();
        builder.RegisterType<CallContext>().SingleInstance();
        // One per scope, because the factory takes constructor arguments from the scope it was
        // resolved in.
        builder.RegisterType<CallFactory>().InstancePerLifetimeScope();

        builder.RegisterOnNode<GenericDownloader>().As<IGenericDownloader>();
        builder.RegisterType<GameDataCache>().SingleInstance();
        builder.RegisterType<GameDataLoader>().SingleInstance();

        builder.RegisterOnNode<CallGeoIp>().As<ICallGeoIp>();
        builder.RegisterType<EditorAuthenticationSystem>().As<IAuthenticationSystem>().SingleInstance();
        builder.RegisterType<PlatformLinker>().SingleInstance();

        // Needs a lambda because `keyPath` is a plain string that the container can't resolve.
        builder.Register(context => new Installation(context.Resolve<Preferences>(), context.Resolve<Random>(), keyPath)).SingleInstance();
        builder.RegisterType<LoginTargets>().SingleInstance();
        builder.RegisterType<CallUserController>().As<ICallUserController>().SingleInstance();

        builder.RegisterType<UserController>().SingleInstance();
    }
}
