/*
 * Checks when RestartManager runs its restart list and when its idle list. The test class
 * registers itself as TimeProvider and ITutorialState, so tests move the clock through Time and
 * switch the tutorial through IsTutorialRunning. OnApplicationPause plays leaving and returning,
 * the tree's steps let frames pass, and _diary shows which list ran.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public sealed class RestartManagerTests : TimeProvider, IDisposable, ITutorialState
{
    readonly List<string> _diary = [];
    readonly NodeTree _tree;
    readonly RestartManager _manager;

    public RestartManagerTests()
    {
        _tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new DIKernelInstaller(new KernelSettings()));
            // ExternallyOwned keeps the container from disposing this object, whose own Dispose is
            // what disposes the tree.
            builder.RegisterInstance(this).As<TimeProvider, ITutorialState>().ExternallyOwned();
        });
        var (restart, idle) = (TaskManager.Of("Restart", new Step(_diary, "restart")), TaskManager.Of("Idle", new Step(_diary, "idle")));
        _manager = new RestartManager(restart, idle);
        _tree.Add(new Node("Restart") { _manager, restart.Node, idle.Node });
    }

    int Time { get; set; } = 1000;

    public bool IsTutorialRunning { get; set; }

    /// <summary>
    /// Running the tree doesn't move this clock; a test has to add to Time itself.
    /// </summary>
    public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Time);

    public void Dispose() => _tree.Dispose();

    [Theory]
    [InlineData(59, false, 0)]
    [InlineData(60, false, 1)]
    [InlineData(600, true, 0)]
    public void Long_in_the_background_restarts(int seconds, bool checkDisabled, int restarts)
    {
        _manager.IsMinimizedCheckDisabled = checkDisabled;
        // A return without a departure before it must not count as time away.
        _manager.OnApplicationPause(false);
        _manager.OnApplicationPause(true);
        Time += seconds;
        _manager.OnApplicationPause(false);
        Assert.Equal(restarts, _diary.Count);
    }

    [Fact]
    public void A_program_that_runs_on_in_the_background_does_not()
    {
        _manager.OnApplicationPause(true);
        // Ten minutes pass in all, but a step follows each second, so no gap between steps comes
        // near 60.
        for (var second = 0; second < 600; second++)
        {
            Time++;
            _tree.Step(.1f);
        }
        _manager.OnApplicationPause(false);
        Assert.Empty(_diary);

        // The computer sleeps. The player returns to the window some steps after it has woken up.
        _manager.OnApplicationPause(true);
        Time += 60;
        // These steps see the jump of 60 seconds before the player is back, so the manager has to
        // remember it until the return.
        _tree.Run(1, .1f);
        _manager.OnApplicationPause(false);
        _tree.Step(.1f);
        Assert.Equal(["restart"], _diary);
    }

    [Theory]
    [InlineData(Key.MouseLeft)]
    [InlineData(Key.W)]
    public void Inactivity_is_noticed_once_and_not_while_holding_or_learning(Key key)
    {
        // Nothing may come of this run, though the flag hasn't been touched yet: the inactivity
        // check begins disabled.
        _tree.Run(100, .25f);
        _manager.IsInactivityCheckDisabled = false;
        IsTutorialRunning = true;
        _tree.Run(100, .25f);
        _tree.Input.Press(key);
        IsTutorialRunning = false;
        _tree.Run(100, .25f);
        _tree.Input.Release(key);
        // The wait starts anew when the key is released, and 59 seconds are still too few. The 200
        // that follow must give one entry, not several.
        _tree.Run(59, .25f);
        Assert.Empty(_diary);

        _tree.Run(200, .25f);
        Assert.Equal(["idle"], _diary);
    }
}
