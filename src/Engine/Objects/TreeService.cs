using Autofac.Builder;
using Autofac.Core;

namespace Gorvash.Engine;

/// <summary>
/// A service that exists once in a tree and takes part in each step, such as pointer events, tweens or layout.
/// It is created when it is first injected, and runs after the tree services that its own constructor takes.
/// </summary>
public abstract class TreeService : IDisposable
{
    public NodeTree Tree { get; internal set; } = null!;

    public virtual void BeforeUpdate() { }

    public virtual void AfterUpdate() { }

    public virtual void AfterLateUpdate() { }

    public virtual void Dispose() { }
}

/// <summary>Registers every subclass of `TreeService` in the container, so that installers don't have to.</summary>
sealed class TreeServiceSource(NodeTree tree) : IRegistrationSource
{
    public bool IsAdapterForIndividualComponents => false;

    public IEnumerable<IComponentRegistration> RegistrationsFor(Service service, Func<Service, IEnumerable<ServiceRegistration>> others)
    {
        if (service is not TypedService { ServiceType: var type } || !type.IsSubclassOf(typeof(TreeService))) return [];
        if (others(service).Any()) return [];

        return
        [
            RegistrationBuilder.ForType(type).SingleInstance().ExternallyOwned()
                .OnActivating(made => tree.Add((TreeService)made.Instance))
                .CreateRegistration(),
        ];
    }
}
