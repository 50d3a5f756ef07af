using System.Collections.Concurrent;
using System.Diagnostics;
using System.Web;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.Tests.Backend;

sealed record SentRequest(string Url, string Data, string Signature, string? CallId);

/// <summary>
/// The client's backend services, with a network that answers from a script. A null in the script means that no answer comes.
/// </summary>
sealed class ScriptedBackend : HttpMessageHandler, IPremiumPrices
{
    readonly ConcurrentQueue<string?> _script = [];

    public ScriptedBackend(KernelSettings? kernelSettings = null)
    {
        Tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new EngineModule(ContentFolder.Root));
            builder.RegisterModule(new DIKernelInstaller(kernelSettings ?? new KernelSettings()));
            builder.RegisterModule<GorvashProjectInstaller>();
            builder.RegisterModule(new DICoreServerInstaller(Settings));
            builder.RegisterInstance(this).As<HttpMessageHandler, IPremiumPrices>().ExternallyOwned();
        });
        Tree.Add(new Node("Services") { new ServiceRunner() });
    }

    public LogCapture Log { get; } = Gorvash.Log.Capture();

    public CoreServerSettings Settings { get; } = new() { Address = "http://backend.invalid", Session = "s3ss10n", TimeoutSeconds = 60 };

    public NodeTree Tree { get; }

    public ConcurrentQueue<SentRequest> Requests { get; } = [];

    public T Resolve<T>() where T : notnull => Tree.Main.Scope.Resolve<T>();

    public void Answer(params string?[] replies) => Array.ForEach(replies, _script.Enqueue);

    public void Until(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (waited.Elapsed.TotalSeconds > 60) Assert.Fail($"Nothing happens. The log:\n{string.Join('\n', Log.Lines)}");
            Tree.Step(1f / 60);
        }
    }

    /// <summary>Ten of any resource cost one gem.</summary>
    public int GetPremiumForResource(string resource, int amount) => amount / 10;

    public void End()
    {
        Tree.Dispose();
        Log.Dispose();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        var form = HttpUtility.ParseQueryString(request.Content is null ? "" : await request.Content.ReadAsStringAsync(token));
        var callId = request.Headers.TryGetValues(Protocol.CallIdHeader, out var values) ? values.Single() : null;
        _script.TryDequeue(out var reply);
        Requests.Enqueue(new SentRequest(request.RequestUri!.OriginalString, form["data"] ?? "", form["data2"] ?? "", callId));
        return reply is null ? throw new HttpRequestException("No route.") : new HttpResponseMessage { Content = new StringContent(reply) };
    }
}
