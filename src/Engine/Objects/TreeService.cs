using Autofac.Builder;
using Autofac.Core;

namespace Gorvash.Engine;

/// <summary>
/// Something that a tree has one of, and that takes part in each step: pointer events, tweens, layout.
/// It is made when it is first asked for, as an injected field or a constructor's argument, and steps after those that it asks for itself.
/// </summary>
public abstract class TreeService : IDisposable
{
    public NodeTree Tree { get; internal set; } = null!;

    public virtual void BeforeUpdate() { }

    public virtual void AfterUpdate() { }

    public virtual void AfterLateUpdate() { }

    public virtual void Dispose() { }
}

/// <summary>Binds every class of tree service, so that no installer has to.</summary>
sealed class TreeServiceSource(NodeTree tree) : IRegistrationSource
{
    public bool IsAdapterForIndividualComponents => false;

    public IEnumerable<IComponentRegistration> RegistrationsFor(Service service, Func<Service, IEnumerable<ServiceRegistration>> others)
    {
        if (service is not TypedService { ServiceType: var type } || !type.IsSubclassOf(typeof(TreeService)) || others(service).Any()) return [];

        return
        [
            RegistrationBuilder.ForType(type).SingleInstance().ExternallyOwned()
                .OnActivating(made => tree.Add((TreeService)made.Instance))
                .CreateRegistration(),
        ];
    }
}
