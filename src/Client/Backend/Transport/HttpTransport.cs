using System.Net;
using System.Text;
using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// What came of one request. An answer with any status counts as delivered; `Failure` says why there was none.
public sealed record HttpAnswer(int Status, string Text, string? Failure = null);

/// Carries requests on other threads, and hands the answers back to a routine on the main one.
public sealed class HttpTransport(CoreServerSettings settings, HttpMessageHandler? handler = null) : IDisposable
{
    const int LargestAnswer = 64 << 20;

    readonly Lazy<HttpClient> _client = new(() => new HttpClient(handler ?? Sockets(settings.Address))
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LargestAnswer,
    });

    readonly List<AsyncTask> _exchanges = [];

    /// The requests whose answers have not come yet.
    public int Underway => _exchanges.Count(exchange => !exchange.IsCompleted);

    /// Always ends, after the settings' time-out times `patience` at the latest. Stopping the routine abandons the request.
    public IEnumerator<Wait> Send(HttpRequestMessage request, Action<HttpAnswer> onAnswer, float patience = 1)
    {
        using var abandoned = new CancellationTokenSource(TimeSpan.FromSeconds(settings.TimeoutSeconds * patience));
        var token = abandoned.Token;
        var exchange = AsyncTask.Run(() => Exchange(request, token));
        _exchanges.Add(exchange);
        try
        {
            do yield return Wait.Frame;
            while (!exchange.IsCompleted);
        }
        finally
        {
            _exchanges.Remove(exchange);
            abandoned.Cancel();
        }
        onAnswer(exchange.Result);
    }

    public IEnumerator<Wait> Get(string url, Action<HttpAnswer> onAnswer, float patience = 1) =>
        Send(new HttpRequestMessage(HttpMethod.Get, url), onAnswer, patience);

    public void Dispose()
    {
        if (_client.IsValueCreated) _client.Value.Dispose();
    }

    async Task<HttpAnswer> Exchange(HttpRequestMessage request, CancellationToken token)
    {
        try
        {
            using var response = await _client.Value.SendAsync(request, token);
            return new HttpAnswer((int)response.StatusCode, Encoding.UTF8.GetString(await response.Content.ReadAsByteArrayAsync(token)));
        }
        catch (HttpRequestException error) when (error.HttpRequestError == HttpRequestError.InvalidResponse)
        {
            // The error's own message quotes the reply, which could hold a session or terminal control codes.
            return new HttpAnswer(0, "", "What it sent is not HTTP.");
        }
        catch (Exception error)
        {
            return new HttpAnswer(0, "", token.IsCancellationRequested ? "It did not answer in time." : error.GetBaseException().Message);
        }
        finally
        {
            request.Dispose();
        }
    }

    /// A proxy that the environment names could not reach a server on this machine.
    static SocketsHttpHandler Sockets(string address) => new()
    {
        UseProxy = !(Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback),
        UseCookies = false,
        AutomaticDecompression = DecompressionMethods.GZip,
    };
}
