using Autofac;

namespace Gorvash.Client.Backend;

/// Makes a fresh call of any class that an installer of this scene, or of the main one, has registered.
public sealed class CallFactory(ILifetimeScope scope)
{
    public T Create<T>() where T : CallBase => scope.ResolveOptional<T>()
        ?? throw new InvalidOperationException($"CallFactory::Create doesn't contains definition for {typeof(T).FullName}");

    /// Makes a call, fills it and sends it. The callbacks get it back as what it is.
    public void Send<T>(Action<T>? fill, Action<T>? onOk, Action<T>? onFail) where T : CallBase
    {
        var call = Create<T>();
        fill?.Invoke(call);
        call.Call(_ => onOk?.Invoke(call), _ => onFail?.Invoke(call));
    }
}

public static class CallRegistration
{
    public static void RegisterCall<T>(this ContainerBuilder builder) where T : CallBase => builder.RegisterType<T>();

    /// Whoever asks for the first class gets the second, if this is registered later than the first.
    public static void OverwriteCall<TReplaced, TReplacement>(this ContainerBuilder builder)
        where TReplaced : CallBase
        where TReplacement : TReplaced =>
        builder.RegisterType<TReplacement>().As<TReplaced>();
}
