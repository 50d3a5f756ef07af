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
    public void ATaskNeverStartsBeforeItsDependencyInAnyRun()
    {
        var a = new Step(_diary, "a");
        var list = Start(new Step(_diary, "early").After(a), a, new Step(_diary, "late").After(a));
        Assert.Equal(["a", "late"], _diary);
        _tree.Run(1f / 60);
        Assert.Equal(["a", "late", "early"], _diary);

        _diary.Clear();
        list.StartTasks();
        _tree.Run(1f / 60);
        Assert.Equal(["a", "late", "early"], _diary);
    }

    [Fact]
    public void OnlyBootTasksCountAndTheEndIsAnnouncedOnce()
    {
        var ends = 0;
        _tree.Main.Scope.Resolve<IMessageBus>().Subscribe<LoadingEndEvent>(_ => ends++);
        var slow = new Step(_diary, "slow", held: true);
        var list = Start(new Step(_diary, "quick"), slow, new Step(_diary, "aside", held: true) { IsBoot = false });
        list.StartTasks();
        slow.Reach(.5f);
        _tree.Run(1);
        Assert.Equal((.75f, false), (list.GetBootProgress(), list.BootCompleted));

        slow.Complete();
        _tree.Run(1);
        Assert.Equal((1f, true, 1), (list.GetBootProgress(), list.BootCompleted, ends));
    }

    [Fact]
    public void StoppingCancelsWhatWaitsAndWhatRuns()
    {
        var wait = new TaskWait(.5f);
        var running = new Step(_diary, "running", held: true);
        var list = Start(wait, running, new Step(_diary, "next").After(wait));
        var stopsBefore = running.Stops;
        list.StopTasks();
        _tree.Run(2);
        Assert.Equal(["running"], _diary);
        Assert.Equal((false, stopsBefore + 1), (wait.IsCompleted, running.Stops));
    }

    [Fact]
    public void ATaskThatStopsItsOwnListStopsTheRest()
    {
        var list = TaskManager.Of("List", new Step(_diary, "stop", work: () => _tree.Main.Root.GetInChildren<TaskManager>()!.StopTasks()),
            new Step(_diary, "never"));
        _tree.Add(list.Node);
        list.StartTasks();
        _tree.Run(1);
        Assert.Equal(["stop"], _diary);
    }

    [Fact]
    public void ATaskThatIsSpentCompletesWithoutItsWork()
    {
        var list = Start(new Step(_diary, "spent") { DontRunAgain = true });
        _tree.Run(.1f);
        Assert.Empty(_diary);
        Assert.True(list.BootCompleted);
    }

    [Fact]
    public void AMicroTaskRunsOnceAndReportsItsFailure()
    {
        var task = new MicroTask(() => _diary.Add("main")).Then(() => _diary.Add("then"));
        task.Run();
        task.Run();
        Assert.Equal(["main", "then"], _diary);
        Assert.Equal("task failed", Assert.ThrowsAny<Exception>(new MicroTask(() => throw new IOException()).Run).Message);
    }

    [Fact]
    public void AFailureOnAWorkerThreadIsLoggedAndEndsNothing()
    {
        using var log = Log.Capture();
        new AsyncMicroTask(() => throw new IOException("disk")).Run();
        Assert.True(SpinWait.SpinUntil(() => log.Errors.Count > 0, TimeSpan.FromSeconds(30)));
        Assert.Contains("disk", log.Errors[0]);
    }

    [Theory]
    [InlineData(false, "then")]
    [InlineData(true, "error")]
    public void ARoutineMicroTaskRunsItsFollowUpsUnlessItFailed(bool fails, string expected)
    {
        IEnumerator<Wait> Work(Action<Exception> fail)
        {
            yield return Wait.Frame;
            if (fails) fail(new IOException());
        }

        new CoroutineMicroTask(Start(), Work, _ => _diary.Add("error")).Then(() => _diary.Add("then")).Run();
        Assert.Empty(_diary);
        _tree.Run(.1f);
        Assert.Equal([expected], _diary);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void ARoutineMicroTaskThatThrowsRunsItsErrorAction(int frames)
    {
        IEnumerator<Wait> Work(Action<Exception> fail)
        {
            for (var i = 0; i < frames; i++) yield return Wait.Frame;
            throw new IOException();
        }

        _tree.Strict = false;
        new CoroutineMicroTask(Start(), Work, _ => _diary.Add("error")).Then(() => _diary.Add("then")).Run();
        _tree.Run(.1f);
        Assert.Equal(["error"], _diary);
    }
}
