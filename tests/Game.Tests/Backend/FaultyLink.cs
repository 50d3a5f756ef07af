using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Gorvash.Economy;

namespace Gorvash.Game.Tests.Backend;

enum Fault
{
    /// <summary>The connection is closed before the server hears of the request.</summary>
    Drop,

    /// <summary>The server acts, and its reply never arrives.</summary>
    LoseReply,

    /// <summary>The server acts, and the connection stays open and silent.</summary>
    Stall,

    /// <summary>The connection is closed after half of the announced reply.</summary>
    CutOff,

    /// <summary>Half of the reply arrives as if it were all.</summary>
    Halve,

    /// <summary>The reply's body arrives before its HTTP header.</summary>
    Behead,
}

/// <summary>Passes HTTP requests on to the server over real sockets, and causes the faults that a test asks for.</summary>
sealed class FaultyLink : IDisposable
{
    sealed class Rule(string path, Fault? fault, Func<string, string>? rewrite, int times)
    {
        int _left = times;

        public Fault? Fault => fault;

        public Func<string, string>? Rewrite => rewrite;

        public Action? Before { get; init; }

        public bool Takes(string requested) => requested.Contains(path) && Interlocked.Decrement(ref _left) >= 0;
    }

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly HttpClient _onward = new(new SocketsHttpHandler { UseProxy = false });
    readonly ConcurrentQueue<Rule> _rules = [];
    readonly ConcurrentQueue<string> _requests = [];
    readonly Func<string?> _serverUrl;
    int _spoiled;

    public FaultyLink(Func<string?> serverUrl)
    {
        _serverUrl = serverUrl;
        _listener.Start();
        Url = $"http://{_listener.LocalEndpoint}/";
        Task.Run(Accept);
    }

    public string Url { get; }

    /// <summary>The number of requests that a fault has hit. Those that reach the server count once it has carried them out.</summary>
    public int Spoiled => _spoiled;

    /// <summary>Returns how many requests had the given text in their path.</summary>
    public int Count(string path) => _requests.Count(request => request.Contains(path));

    public void Spoil(string path, Fault fault, int times = int.MaxValue) => _rules.Enqueue(new Rule(path, fault, null, times));

    public void Rewrite(string path, Func<string, string> reply, int times = int.MaxValue) =>
        _rules.Enqueue(new Rule(path, null, reply, times));

    /// <summary>Runs once, when the request has left the client and before the server hears of it.</summary>
    public void Before(string path, Action action) => _rules.Enqueue(new Rule(path, null, null, 1) { Before = action });

    public void Mend() => _rules.Clear();

    public void Dispose()
    {
        _listener.Dispose();
        _onward.Dispose();
    }

    async Task Accept()
    {
        while (true) _ = Serve(await _listener.AcceptTcpClientAsync());
    }

    async Task Serve(TcpClient client)
    {
        using var connection = client;
        var stream = connection.GetStream();
        using var request = await Read(new StreamReader(stream, Encoding.ASCII));
        var path = request.RequestUri!.OriginalString;
        _requests.Enqueue(path);
        var rule = _rules.FirstOrDefault(candidate => candidate.Takes(path));
        rule?.Before?.Invoke();
        if (rule?.Fault == Fault.Drop) Interlocked.Increment(ref _spoiled);
        if (rule?.Fault == Fault.Drop || _serverUrl() is not { } server) return;

        request.RequestUri = new Uri(server + path[1..]);
        using var response = await _onward.SendAsync(request);
        var body = await response.Content.ReadAsByteArrayAsync();
        if (rule?.Fault is not null) Interlocked.Increment(ref _spoiled);
        if (rule?.Fault == Fault.Stall) _ = await stream.ReadAsync(new byte[1]);
        if (rule?.Fault is Fault.LoseReply or Fault.Stall) return;

        if (rule?.Rewrite is { } rewrite) body = Encoding.UTF8.GetBytes(rewrite(Encoding.UTF8.GetString(body)));
        var sent = rule?.Fault is null or Fault.Behead ? body.Length : body.Length / 2;
        var announced = rule?.Fault == Fault.CutOff ? body.Length : sent;
        var head = $"HTTP/1.1 {(int)response.StatusCode} -\r\nContent-Length: {announced}\r\nConnection: close\r\n\r\n";
        var (first, rest) = (Encoding.ASCII.GetBytes(head), body[..sent]);
        await stream.WriteAsync(rule?.Fault == Fault.Behead ? [.. rest, .. first] : (byte[])[.. first, .. rest]);
    }

    static async Task<HttpRequestMessage> Read(StreamReader reader)
    {
        var first = (await reader.ReadLineAsync())!.Split(' ');
        var request = new HttpRequestMessage(new HttpMethod(first[0]), first[1]);
        var body = Array.Empty<char>();
        while ((await reader.ReadLineAsync())?.Split(": ", 2) is [var name, var value])
        {
            if (name == "Content-Length") body = new char[int.Parse(value)];
            if (name == Protocol.CallIdHeader) request.Headers.Add(name, value);
        }
        if (body.Length == 0) return request;

        await reader.ReadBlockAsync(body);
        request.Content = new StringContent(new string(body), Encoding.ASCII, "application/x-www-form-urlencoded");
        return request;
    }
}
