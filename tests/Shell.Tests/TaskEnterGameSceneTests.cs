using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.MatchView;

namespace Gorvash.Shell.Tests;

public sealed class TaskEnterGameSceneTests
{
    [Fact]
    public void It_completes_at_once_and_the_scene_comes_two_seconds_later()
    {
        var task = new TaskEnterGameScene(sceneId: 7);
        var kernel = new Kernel(new KernelSettings { Scenes = [new(7, "Game", _ => { })] }, TaskManager.Of("BootTasks"));
        using var tree = Showroom.NewTree(install: builder => builder.RegisterInstance(kernel));
        tree.Add(new Node("OwnKernel") { kernel, task });

        task.TryStart();
        Assert.True(task.IsCompleted);

        tree.Run(1.9f);
        Assert.Null(tree.FindScene("Game"));
        tree.Run(0.5f);
        Assert.NotNull(tree.FindScene("Game"));
    }
}
