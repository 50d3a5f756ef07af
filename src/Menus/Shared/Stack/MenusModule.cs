using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>
/// Finds the screens and their services, so that none is listed. Each is made when it is first needed, and lives as long as the scene.
/// </summary>
sealed class MenusModule : Module
{
    static readonly string[] Endings = ["Controller", "System", "Service", "UseCases", "Listener", "Settings", "Factory"];

    static readonly Type[] Classes =
        [.. typeof(MenusModule).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false, IsNested: false })];

    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(scope => GorvashUISystem.AddTo(scope.Resolve<Scene>())).AsSelf().As<UISystem>().SingleInstance();
        builder.Register(scope => new FsmGraphLibrary(scope.Resolve<ContentFiles>().PathOf("graphs"), ThisAssembly)).SingleInstance();
        builder.RegisterOnNode<TaskService>().InstancePerDependency();
        builder.RegisterTypes([.. Classes.Where(IsService)]).AsSelf().AsImplementedInterfaces().SingleInstance();
    }

    static bool IsService(Type type) => Endings.Any(type.Name.EndsWith) && !type.IsAssignableTo(typeof(Component));
}
