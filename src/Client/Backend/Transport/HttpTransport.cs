using System.Net;
using System.Runtime.CompilerServices;
using System.Text;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>The result of a request. `Failure` says why there is no answer. It is null for an answer with any HTTP status.</summary>
public sealed record HttpAnswer(int Status, string Text, string? Failure = null);

/// <summary>A file that is being downloaded. `Status` stays 0 if no server answers. `Bytes` is null until all have arrived.</summary>
public sealed class HttpDownload
{
    /// <summary>From 0 to 1. Another thread writes it.</summary>
    public float Progress { get; internal set; }

    public int Status { get; internal set; }

    public byte[]? Bytes { get; internal set; }

    public string? Failure { get; internal set; }
}

/// <summary>
/// Sends HTTP requests on other threads, and returns the answers to a routine on the main thread.
/// A `handler` replaces the network, as in tests, and is called on the main thread.
/// </summary>
public sealed class HttpTransport(CoreServerSettings settings, TimeProvider clock, HttpMessageHandler? handler = null) : IDisposable
{
    const int LargestAnswer = 64 << 20;

    readonly Lazy<HttpClient> _client = new(() => new HttpClient(handler ?? Sockets(settings.Address))
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LargestAnswer,
    });

    readonly List<AsyncTask> _exchanges = [];

    /// <summary>The requests whose answers have not been handled yet.</summary>
    public int Underway => _exchanges.Count;

    /// <summary>Sends a request. Gives up after the settings' time-out times `patience`. Stopping the routine cancels it.</summary>
    public IEnumerator<Wait> Send(HttpRequestMessage request, Action<HttpAnswer> onAnswer, float patience = 1)
    {
        using var abandoned = new CancellationTokenSource(TimeSpan.FromSeconds(settings.TimeoutSeconds * patience), clock);
        var token = abandoned.Token;
        var exchange = Exchange(request, token);
        foreach (var wait in Await(exchange, abandoned)) yield return wait;
        onAnswer(exchange.Result);
    }

    /// <summary>Downloads a file. The time-out starts anew with each piece that arrives, so a large file may take long.</summary>
    public IEnumerator<Wait> Download(string url, HttpDownload download)
    {
        using var abandoned = new CancellationTokenSource(TimeSpan.FromSeconds(settings.TimeoutSeconds), clock);
        foreach (var wait in Await(Fetch(url, download, abandoned), abandoned)) yield return wait;
    }

    public IEnumerator<Wait> Get(string url, Action<HttpAnswer> onAnswer, float patience = 1) =>
        Send(new HttpRequestMessage(HttpMethod.Get, url), onAnswer, patience);

    public void Dispose()
    {
        if (_client.IsValueCreated) _client.Value.Dispose();
    }

    ConfiguredTaskAwaitable LeaveMainThread() =>
        AsyncTask.CompletedTask.ConfigureAwait(handler is null ? ConfigureAwaitOptions.ForceYielding : ConfigureAwaitOptions.None);

    IEnumerable<Wait> Await(AsyncTask exchange, CancellationTokenSource abandoned)
    {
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
    }

    async AsyncTask Fetch(string url, HttpDownload download, CancellationTokenSource abandoned)
    {
        await LeaveMainThread();
        try
        {
            using var response = await _client.Value.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, abandoned.Token)
                .ConfigureAwait(false);
            download.Status = (int)response.StatusCode;
            var source = await response.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(abandoned.Token).ConfigureAwait(false);
            var received = new MemoryStream();
            var piece = new byte[1 << 16];
            while (await source.ReadAsync(piece, abandoned.Token).ConfigureAwait(false) is > 0 and var count)
            {
                received.Write(piece, 0, count);
                if (received.Length > LargestAnswer) throw new InvalidDataException("The file is too large.");
                download.Progress = (float)received.Length / (response.Content.Headers.ContentLength ?? LargestAnswer);
                abandoned.CancelAfter(TimeSpan.FromSeconds(settings.TimeoutSeconds));
            }
            download.Bytes = received.ToArray();
        }
        catch (Exception error)
        {
            download.Failure = error is OperationCanceledException ? "It did not answer in time." : error.GetBaseException().Message;
        }
    }

    async Task<HttpAnswer> Exchange(HttpRequestMessage request, CancellationToken token)
    {
        await LeaveMainThread();
        try
        {
            using var response = await _client.Value.SendAsync(request, token).ConfigureAwait(false);
            var text = Encoding.UTF8.GetString(await response.Content.ReadAsByteArrayAsync(token).ConfigureAwait(false));
            return new HttpAnswer((int)response.StatusCode, text);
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

    /// <summary>Ignores the system's proxy for a server on this machine, because a proxy couldn't reach it.</summary>
    static SocketsHttpHandler Sockets(string address) => new()
    {
        UseProxy = !(Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback),
        UseCookies = false,
        AutomaticDecompression = DecompressionMethods.GZip,
    };
}
