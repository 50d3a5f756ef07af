/*
 * Runs the inactivity list from BootTasks in a NodeTree and checks that it sets the target frame
 * rate to 30 and that a key press takes that away again.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public sealed class RestTests
{
    [Fact]
    public void A_touch_ends_the_rest_even_if_it_began_twice()
    {
        var idle = BootTasks.Inactivity();
        var manager = new RestartManager(TaskManager.Of("Restart"), idle);
        using var tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new DIKernelInstaller(new KernelSettings()));
            builder.RegisterInstance(new SimulationRunner());
            builder.RegisterInstance(manager);
            builder.RegisterInstance(TimeProvider.System);
        });
        tree.Add(new Node("Restart") { manager, idle.Node });

        // The game restarts by itself while the player is away. A minute later, it must lower its frame rate again.
        idle.StartTasks();
        tree.Run(1, .1f);
        Assert.Equal(30, tree.TargetFrameRate);
        // The rate is already 30 at this second start. A task that noted it now as the rate to go
        // back to would fail the null check after the key press.
        idle.StartTasks();
        tree.Run(1, .1f);
        Assert.Equal(30, tree.TargetFrameRate);

        tree.Input.Press(Key.W);
        tree.Run(1, .1f);
        Assert.Null(tree.TargetFrameRate);
    }
}
