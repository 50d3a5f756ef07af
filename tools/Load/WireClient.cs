using System.Diagnostics;
using Gorvash.Economy;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Load;

/// <summary>A minimal client of the backend. It acts as one installation of the game, and has a connection of its own.</summary>
public sealed class WireClient(string baseUrl) : IDisposable
{
    readonly HttpClient _http = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(30) };

    public string BaseUrl { get; set; } = baseUrl;
    public string Installation { get; init; } = NewId();
    public string Secret { get; init; } = Protocol.DefaultSecret;
    public string Session { get; set; } = "";
    public string PlayerId { get; set; } = "";

    /// <summary>How long the last call took, from sending it until its whole reply had arrived.</summary>
    public TimeSpan LastWait { get; private set; }

    public static string NewId() => Guid.NewGuid().ToString("N");

    /// <summary>Registers the first time, and logs in from then on.</summary>
    public async Task<JObject> SignIn(string? callId = null)
    {
        var parameters = new { id_user = PlayerId, device = "Test bench", lang = "EN", country = "ND", IDFV = Installation };
        var reply = await Call(PlayerId == "" ? "User/Register" : "User/Login", parameters, callId);
        if (reply["session"] is { } session) (Session, PlayerId) = ((string)session!, (string)reply["player"]!["id_user"]!);
        return reply;
    }

    public async Task<JObject> Call(string path, object? parameters = null, string? callId = null)
    {
        var data = JObject.FromObject(parameters ?? new { });
        data.Merge(JObject.FromObject(
            new { session = Session, version = 1.0, protocol_version = Protocol.Version, os = "ANDROID", time_zone_diff = 0 }));
        return await Send(path, data.ToString(Formatting.None), callId);
    }

    /// <summary>Signs and sends any text as a call's parameters.</summary>
    public async Task<JObject> Send(string path, string data, string? callId = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{BaseUrl}index.php/{path}");
        request.Content = new FormUrlEncodedContent([new("data", data), new("data2", RequestSignature.Sign(data, Secret))]);
        request.Headers.Add(Protocol.CallIdHeader, callId ?? NewId());

        var sentAt = Stopwatch.GetTimestamp();
        using var response = await _http.SendAsync(request);
        LastWait = Stopwatch.GetElapsedTime(sentAt);
        return JObject.Parse(await response.Content.ReadAsStringAsync());
    }

    public void Dispose() => _http.Dispose();
}
