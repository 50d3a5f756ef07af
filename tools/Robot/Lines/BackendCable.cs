using System.Net;

namespace Gorvash.Robot;

/// <summary>Takes a machine's HTTP requests over its cable, straight into the server's pipeline.</summary>
sealed class BackendCable(GameClock clock, Cable cable, Backstage server) : HttpMessageHandler
{
    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        // The request may be gone by the time that it arrives.
        var body = request.Content is null ? [] : await request.Content.ReadAsByteArrayAsync(token).ConfigureAwait(false);
        var sent = new SentRequest(
            request.Method.Method,
            request.RequestUri!.AbsolutePath,
            body,
            request.Headers.Concat(request.Content?.Headers ?? Enumerable.Empty<KeyValuePair<string, IEnumerable<string>>>())
                .ToDictionary(header => header.Key, header => header.Value.ToArray()));

        var answered = new TaskCompletionSource<HttpResponseMessage>();

        // On the clock, like an answer: a game that ends in a player's turn would else wind this up on another thread.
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
