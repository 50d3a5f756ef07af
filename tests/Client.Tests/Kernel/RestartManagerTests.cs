using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public sealed class RestartManagerTests : IDisposable, ITimeProvider, ITutorialState
{
    readonly List<string> diary = [];
    readonly NodeTree tree;
    readonly RestartManager manager;

    public RestartManagerTests()
    {
        tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new DIKernelInstaller(new KernelSettings()));
            builder.RegisterInstance(this).As<ITimeProvider, ITutorialState>().ExternallyOwned();
        });
        var (restart, idle) = (TaskManager.Of("Restart", new Step(diary, "restart")), TaskManager.Of("Idle", new Step(diary, "idle")));
        manager = new RestartManager(restart, idle);
        tree.Add(new Node("Restart") { manager, restart.Node, idle.Node });
    }

    public int Time { get; set; } = 1000;

    public bool IsTutorialRunning { get; set; }

    public void Dispose() => tree.Dispose();

    [Theory]
    [InlineData(59, false, 0)]
    [InlineData(60, false, 1)]
    [InlineData(600, true, 0)]
    public void LongInTheBackgroundRestarts(int seconds, bool checkDisabled, int restarts)
    {
        manager.IsMinimizedCheckDisabled = checkDisabled;
        manager.OnApplicationPause(false);
        manager.OnApplicationPause(true);
        Time += seconds;
        manager.OnApplicationPause(false);
        Assert.Equal(restarts, diary.Count);
    }

    [Theory]
    [InlineData(Key.MouseLeft)]
    [InlineData(Key.W)]
    public void InactivityIsNoticedOnceAndNotWhileHoldingOrLearning(Key key)
    {
        tree.Run(100, .25f);
        manager.IsInactivityCheckDisabled = false;
        IsTutorialRunning = true;
        tree.Run(100, .25f);
        tree.Input.Press(key);
        IsTutorialRunning = false;
        tree.Run(100, .25f);
        tree.Input.Release(key);
        tree.Run(59, .25f);
        Assert.Empty(diary);

        tree.Run(200, .25f);
        Assert.Equal(["idle"], diary);
    }
}
