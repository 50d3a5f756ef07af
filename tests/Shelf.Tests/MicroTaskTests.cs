/*
 * Runs the three kinds of micro task: direct, on a worker thread, and as a routine that the node
 * tree advances. Follow-ups and error actions write to a shared diary, whose content and order
 * show what ran. Routines need an owner that is in the tree, so the constructor adds one before
 * each test.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Shelf.Tests;

public sealed class MicroTaskTests : IDisposable
{
    readonly NodeTree _tree = new();
    readonly Component _owner = new Owner();
    readonly List<string> _diary = [];

    public MicroTaskTests() => _tree.Add(new Node("Owner") { _owner });

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void A_micro_task_runs_once_and_reports_its_failure()
    {
        var task = new MicroTask(() => _diary.Add("main")).Then(() => _diary.Add("then"));
        task.Run();
        // The second run must leave no trace in the diary, neither of the action nor of its
        // follow-up.
        task.Run();
        Assert.Equal(["main", "then"], _diary);
        // The caller gets "task failed" and not the IOException's own message.
        Assert.Equal("task failed", Assert.ThrowsAny<Exception>(new MicroTask(() => throw new IOException()).Run).Message);
    }

    [Fact]
    public void A_failure_on_a_worker_thread_is_logged_and_ends_nothing()
    {
        using var log = Log.Capture();
        new AsyncMicroTask(() => throw new IOException("disk")).Run();
        // Run returns before the worker has failed, so the log is polled, for at most 30 seconds.
        Assert.True(SpinWait.SpinUntil(() => log.Errors.Count > 0, TimeSpan.FromSeconds(30)));
        Assert.Contains("disk", log.Errors[0]);
    }

    [Theory]
    [InlineData(false, "then")]
    [InlineData(true, "error")]
    public void A_routine_micro_task_runs_its_follow_ups_unless_it_failed(bool fails, string expected)
    {
        IEnumerator<Wait> Work(Action<Exception> fail)
        {
            // Waiting a frame first keeps the diary empty right after Run. The outcome is only
            // known once the tree has run.
            yield return Wait.Frame;
            if (fails) fail(new IOException());
        }

        new CoroutineMicroTask(_owner, Work, _ => _diary.Add("error")).Then(() => _diary.Add("then")).Run();
        Assert.Empty(_diary);
        _tree.Run(.1f);
        Assert.Equal([expected], _diary);
    }

    /// <summary>
    /// With 0 the routine throws on its very first step, before it has waited at all; with 2 it
    /// throws while the tree is running it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_routine_micro_task_that_throws_runs_its_error_action(int frames)
    {
        IEnumerator<Wait> Work(Action<Exception> fail)
        {
            for (var i = 0; i < frames; i++) yield return Wait.Frame;
            throw new IOException();
        }

        // The exception escapes from the routine here instead of going through fail, so the tree
        // is told not to be strict about it.
        _tree.Strict = false;
        new CoroutineMicroTask(_owner, Work, _ => _diary.Add("error")).Then(() => _diary.Add("then")).Run();
        _tree.Run(.1f);
        Assert.Equal(["error"], _diary);
    }

    sealed class Owner : Component;
}
