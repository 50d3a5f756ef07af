using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public sealed class TaskTests : IDisposable
{
    readonly NodeTree tree = new(install: builder => builder.RegisterModule<DIMessageBusInstaller>());
    readonly List<string> diary = [];

    public void Dispose() => tree.Dispose();

    TaskManager Start(params Task[] tasks)
    {
        var list = TaskManager.Of("List", tasks);
        tree.Add(list.Node);
        list.StartTasks();
        return list;
    }

    [Fact]
    public void ATaskNeverStartsBeforeItsDependencyInAnyRun()
    {
        var a = new Step(diary, "a");
        var list = Start(new Step(diary, "early").After(a), a, new Step(diary, "late").After(a));
        Assert.Equal(["a", "late"], diary);
        tree.Run(1f / 60);
        Assert.Equal(["a", "late", "early"], diary);

        diary.Clear();
        list.StartTasks();
        tree.Run(1f / 60);
        Assert.Equal(["a", "late", "early"], diary);
    }

    [Fact]
    public void OnlyBootTasksCountAndTheEndIsAnnouncedOnce()
    {
        var ends = 0;
        tree.Main.Scope.Resolve<IMessageBus>().Subscribe<LoadingEndEvent>(_ => ends++);
        var slow = new Step(diary, "slow", held: true);
        var list = Start(new Step(diary, "quick"), slow, new Step(diary, "aside", held: true) { IsBoot = false });
        list.StartTasks();
        slow.Reach(.5f);
        tree.Run(1);
        Assert.Equal((.75f, false), (list.GetBootProgress(), list.BootCompleted));

        slow.Complete();
        tree.Run(1);
        Assert.Equal((1f, true, 1), (list.GetBootProgress(), list.BootCompleted, ends));
    }

    [Fact]
    public void StoppingCancelsWhatWaitsAndWhatRuns()
    {
        var wait = new TaskWait(.5f);
        var running = new Step(diary, "running", held: true);
        var list = Start(wait, running, new Step(diary, "next").After(wait));
        var stopsBefore = running.Stops;
        list.StopTasks();
        tree.Run(2);
        Assert.Equal(["running"], diary);
        Assert.Equal((false, stopsBefore + 1), (wait.IsCompleted, running.Stops));
    }

    [Fact]
    public void ATaskThatStopsItsOwnListStopsTheRest()
    {
        var list = TaskManager.Of("List", new Step(diary, "stop", work: () => tree.Main.Root.GetInChildren<TaskManager>()!.StopTasks()),
            new Step(diary, "never"));
        tree.Add(list.Node);
        list.StartTasks();
        tree.Run(1);
        Assert.Equal(["stop"], diary);
    }

    sealed class Cached(List<string> diary) : TaskCacheable
    {
        protected override void DoStartCache() => diary.Add("cached");
    }

    [Fact]
    public void ACacheableTaskWorksUntilItHasCompletedOnce()
    {
        var cached = new Cached(diary);
        var list = Start(cached, new Step(diary, "spent") { DontRunAgain = true });
        list.StartTasks();
        cached.Complete();
        list.StartTasks();
        tree.Run(.1f);
        Assert.Equal(["cached", "cached"], diary);
        Assert.True(list.BootCompleted);
    }

    [Fact]
    public void AMicroTaskRunsOnceAndReportsItsFailure()
    {
        var task = new MicroTask(() => diary.Add("main")).Then(() => diary.Add("then"));
        task.Run();
        task.Run();
        Assert.Equal(["main", "then"], diary);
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

        new CoroutineMicroTask(Start(), Work, _ => diary.Add("error")).Then(() => diary.Add("then")).Run();
        Assert.Empty(diary);
        tree.Run(.1f);
        Assert.Equal([expected], diary);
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

        tree.Strict = false;
        new CoroutineMicroTask(Start(), Work, _ => diary.Add("error")).Then(() => diary.Add("then")).Run();
        tree.Run(.1f);
        Assert.Equal(["error"], diary);
    }
}
