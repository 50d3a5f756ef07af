using Autofac;

namespace Gorvash.Client.Kernel;

public static class ScopeExtensions
{
    /// Makes an object of a class that need not be registered, with its constructor's arguments from the scope.
    public static object Construct(this IComponentContext scope, Type type)
    {
        var constructor = type.GetConstructors().Single();
        return constructor.Invoke([.. constructor.GetParameters().Select(parameter => scope.Resolve(parameter.ParameterType))]);
    }
}
