using System.Net;

namespace Gorvash.Robot;

/// <summary>Sends a machine's HTTP requests over its simulated cable, and passes them directly to the server's request pipeline.</summary>
sealed class BackendCable(GameClock clock, Cable cable, Backstage server) : HttpMessageHandler
{
    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        // The content is read now, since the request may be disposed before it arrives at the server.
        var body = request.Content is null ? [] : await request.Content.ReadAsByteArrayAsync(token).ConfigureAwait(false);
        var sent = new SentRequest(
            request.Method.Method,
            request.RequestUri!.AbsolutePath,
            body,
            request.Headers.Concat(request.Content?.Headers ?? Enumerable.Empty<KeyValuePair<string, IEnumerable<string>>>())
                .ToDictionary(header => header.Key, header => header.Value.ToArray()));

        var answered = new TaskCompletionSource<HttpResponseMessage>();

        // The clock cancels the request, just as it delivers answers. If a game ends during a player's turn, the rest of this method would
        // otherwise run on another thread.
        using var abandoned = token.Register(() => clock.After(TimeSpan.Zero, () => answered.TrySetCanceled(token)));
        cable.CarrySurely(isUp: true, () =>
        {
            var answer = server.Serve(sent);
            if (cable.AnswersToLose > 0 && answer is not null)
            {
                cable.AnswersToLose--;
                return;
            }

            var (life, servedAt) = (server.Life, clock.Played);
            cable.CarrySurely(isUp: false, () =>
            {
                if (server.Life != life) answer = null;
                if (answer is not null) cable.NewsOf = servedAt;
                Deliver(answer, answered);
            });
        }, token);
        return await answered.Task.ConfigureAwait(false);
    }

    static void Deliver(SentAnswer? answer, TaskCompletionSource<HttpResponseMessage> answered)
    {
        if (answer is null) answered.TrySetException(new HttpRequestException("Nobody listens there."));
        else answered.TrySetResult(new HttpResponseMessage((HttpStatusCode)answer.Status) { Content = new ByteArrayContent(answer.Body) });
    }
}

sealed record SentRequest(string Method, string Path, byte[] Body, Dictionary<string, string[]> Headers);

sealed record SentAnswer(int Status, byte[] Body);
