namespace Gorvash.Robot;

/// A client's way to the backend. It holds each answer back until the lag has passed on the game's clock.
sealed class SlowLine(GameClock clock, TimeSpan lag) : DelegatingHandler(new SocketsHttpHandler { UseProxy = false, UseCookies = false })
{
    readonly List<(TimeSpan Due, TaskCompletionSource Gate)> _held = [];

    public int Held
    {
        get { lock (_held) return _held.Count; }
    }

    public void DeliverWhatIsDue()
    {
        lock (_held)
        {
            foreach (var (due, gate) in _held)
                if (due <= clock.Played) gate.TrySetResult();
            _held.RemoveAll(answer => answer.Gate.Task.IsCompleted);
        }
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        var due = clock.Played + lag;
        var response = await base.SendAsync(request, token);
        if (lag == TimeSpan.Zero) return response;

        var gate = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var abandoned = token.Register(() => gate.TrySetCanceled(token));
        lock (_held) _held.Add((due, gate));
        await gate.Task;
        return response;
    }
}
