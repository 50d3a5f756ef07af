using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// Makes a fresh call of any class. None needs registering: its constructor's arguments come from the scene's services.
public sealed class CallFactory(ILifetimeScope scope)
{
    public T Create<T>() where T : CallBase => (T)scope.Construct(typeof(T));

    /// Makes a call, fills it and sends it. The callbacks get it back as what it is.
    public void Send<T>(Action<T>? fill = null, Action<T>? onOk = null, Action<T>? onFail = null) where T : CallBase
    {
        var call = Create<T>();
        fill?.Invoke(call);
        call.Call(_ => onOk?.Invoke(call), _ => onFail?.Invoke(call));
    }
}
