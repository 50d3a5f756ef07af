using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Runs a short script over the lobby's sample: the popup says a line, and a hand points at the Play button.</summary>
sealed class DialogSample : ISample
{
    const string Script = """
        [VEZEVIR]
        DIALOG_SAMPLE NO_WAIT
        {CLICK PLAY}
        {DIALOG HIDE}
        {FILTER NONE}
        """;

    readonly LobbySample _lobby = new();

    public string Name => "dialog";

    public float ShotAfter => 4.5f;

    public void Install(ContainerBuilder builder)
    {
        _lobby.Install(builder);
        builder.RegisterModule<DIMessageBusInstaller>();
        builder.RegisterType<GorvashSelectService>().As<ISelectService>().SingleInstance();
    }

    public void Build(Scene scene)
    {
        _lobby.Build(scene);
        scene.Scope.Resolve<DialogFromFileSystem>().Launch(Script);
    }
}
