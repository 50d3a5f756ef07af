/*
 * Runs TaskManager lists in a NodeTree and checks the order, progress, stopping and skipping of
 * tasks. Start adds the list's node to the tree and then starts the list. Step writes its name to
 * _diary when it starts and completes at once unless held, while Pause takes half a second of tree
 * time.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public sealed class TaskTests : IDisposable
{
    readonly NodeTree _tree = new(install: builder => builder.RegisterModule<DIMessageBusInstaller>());
    readonly List<string> _diary = [];

    public void Dispose() => _tree.Dispose();

    TaskManager Start(params Task[] tasks)
    {
        var list = TaskManager.Of("List", tasks);
        _tree.Add(list.Node);
        list.StartTasks();
        return list;
    }

    [Fact]
    public void A_task_never_starts_before_its_dependency_in_any_run()
    {
        var a = new Step(_diary, "a");
        var list = Start(new Step(_diary, "early").After(a), a, new Step(_diary, "late").After(a));
        // "early" stands before a and is passed over at first. a completes at once, so "late"
        // still starts in the same pass, and "early" follows in the next frame.
        Assert.Equal(["a", "late"], _diary);
        _tree.Run(1f / 60);
        Assert.Equal(["a", "late", "early"], _diary);

        _diary.Clear();
        // a is still complete from the first run. Unless a new start resets that, "early" would
        // come first this time.
        list.StartTasks();
        _tree.Run(1f / 60);
        Assert.Equal(["a", "late", "early"], _diary);
    }

    [Fact]
    public void Only_boot_tasks_count_and_the_end_is_announced_once()
    {
        var ends = 0;
        _tree.Main.Scope.Resolve<IMessageBus>().Subscribe<LoadingEndEvent>(_ => ends++);
        var slow = new Step(_diary, "slow", held: true);
        var list = Start(new Step(_diary, "quick"), slow, new Step(_diary, "aside", held: true) { IsBoot = false });
        // Starts the list again while slow is running; the end must still be announced only once.
        list.StartTasks();
        slow.Reach(.5f);
        _tree.Run(1);
        // Quick counts 1 and slow .5, so (1 + .5) / 2 = .75. "aside" is no boot task and is left
        // out.
        Assert.Equal((.75f, false), (list.GetBootProgress(), list.BootCompleted));

        slow.Complete();
        _tree.Run(1);
        Assert.Equal((1f, true, 1), (list.GetBootProgress(), list.BootCompleted, ends));
    }

    [Fact]
    public void Stopping_cancels_what_waits_and_what_runs()
    {
        var wait = new Pause();
        var running = new Step(_diary, "running", held: true);
        var list = Start(wait, running, new Step(_diary, "next").After(wait));
        // Noted beforehand, so that only the stops caused by StopTasks are measured.
        var stopsBefore = running.Stops;
        list.StopTasks();
        // Two seconds are far more than Pause needs: had its routine survived, "next" would have
        // started.
        _tree.Run(2);
        Assert.Equal(["running"], _diary);
        Assert.Equal((false, stopsBefore + 1), (wait.IsCompleted, running.Stops));
    }

    [Fact]
    public void A_task_that_stops_its_own_list_stops_the_rest()
    {
        // The task looks the list up in the tree when it runs, as the variable isn't assigned yet
        // while its tasks are created. Step still calls Complete after StopTasks returns, and even
        // that must not lead on to "never".
        var list = TaskManager.Of("List", new Step(_diary, "stop", work: () => _tree.Main.Root.GetInChildren<TaskManager>()!.StopTasks()),
            new Step(_diary, "never"));
        _tree.Add(list.Node);
        list.StartTasks();
        _tree.Run(1);
        Assert.Equal(["stop"], _diary);
    }

    [Fact]
    public void A_task_that_is_spent_completes_without_its_work()
    {
        var list = Start(new Step(_diary, "spent") { DontRunAgain = true });
        _tree.Run(.1f);
        Assert.Empty(_diary);
        // The skipped task counts as completed; otherwise the list could never finish.
        Assert.True(list.BootCompleted);
    }

    sealed class Pause : Task
    {
        protected override void DoStart() => StartRoutine(Rest());

        IEnumerator<Wait> Rest()
        {
            yield return Wait.Seconds(.5f);
            Complete();
        }
    }
}
