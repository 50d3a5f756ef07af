using System.Reflection;

namespace Gorvash.Lockstep;

/// What the entity store knows of a component without knowing its type.
abstract unsafe class ComponentType(int id, Layout layout)
{
    public int Id => id;
    public Layout Layout => layout;
    public string Name => layout.Type.Name;
    public bool IsSingleton { get; } = layout.Type.IsAssignableTo(typeof(ISingleton));

    public static ComponentType For(Type type, int id) =>
        (ComponentType)Activator.CreateInstance(typeof(Typed<>).MakeGenericType(type), id, Layout.Of(type))!;

    public abstract void OnAdded(Frame frame, EntityRef entity, void* component);
    public abstract void OnRemoved(Frame frame, EntityRef entity, void* component);
    public abstract void SignalAdded(Frame frame, EntityRef entity, void* component);

    sealed class Typed<T>(int id, Layout layout) : ComponentType(id, layout) where T : unmanaged, IComponent
    {
        delegate void Callback(ref T component, Frame frame, EntityRef entity);

        // Calling through the interface would box the component; a delegate to its own method works in place.
        static readonly Callback? Added = Find<IOnAdded>(), Removed = Find<IOnRemoved>();

        public override void OnAdded(Frame frame, EntityRef entity, void* component) => Added?.Invoke(ref *(T*)component, frame, entity);
        public override void OnRemoved(Frame frame, EntityRef entity, void* component) =>
            Removed?.Invoke(ref *(T*)component, frame, entity);

        public override void SignalAdded(Frame frame, EntityRef entity, void* component)
        {
            foreach (var receiver in frame.Signals.To<ISignalOnComponentAdded<T>>()) receiver.OnAdded(frame, entity, ref *(T*)component);
        }

        static Callback? Find<TInterface>() => MethodOf(typeof(TInterface))?.CreateDelegate<Callback>();

        static MethodInfo? MethodOf(Type contract) =>
            typeof(T).IsAssignableTo(contract) ? typeof(T).GetInterfaceMap(contract).TargetMethods[0] : null;
    }
}
