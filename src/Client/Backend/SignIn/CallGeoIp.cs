using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>The reply of a geo-IP service. The game uses only the country in it. "ND" means that the country is unknown.</summary>
public sealed class GeoIpResult
{
    [JsonProperty("geoplugin_countryCode", NullValueHandling = NullValueHandling.Ignore)]
    public string CountryCode { get; set; } = "ND";

    /// <summary>The country of the machine's locale, if that names one.</summary>
    public static GeoIpResult OfLocale() => CultureInfo.CurrentUICulture.Name.Split('-') is [_, .., { Length: 2 } region]
        ? new() { CountryCode = region.ToUpperInvariant() }
        : new();
}

interface ICallGeoIp
{
    GeoIpResult GeoData { get; }

    /// <summary>Finds the player's country and always calls one callback, at once if a reply is stored or no service is set.</summary>
    void Localize(Action<GeoIpResult> onOk, Action onFail);
}

sealed class CallGeoIp(
    CoreServerSettings settings,
    HttpTransport transport,
    Preferences preferences,
    IJsonSystem json,
    IAnalyticsProvider analytics) : Component, ICallGeoIp
{
    static readonly Setting<string> LastAnswer = new("geoip_data", "-");

    /// <summary>A multiple of the usual time-out. It is short because the login waits for the reply, and can do without it.</summary>
    const float Patience = 0.5f;

    public GeoIpResult GeoData { get; private set; } = new();

    public void Localize(Action<GeoIpResult> onOk, Action onFail)
    {
        var cached = Read(preferences.Get(LastAnswer));
        GeoData = cached ?? GeoIpResult.OfLocale();
        if (cached is null)
        {
            Ask(onOk, onFail);
            return;
        }

        Log.Info("GEO IP CACHED!");
        onOk(cached);
        Ask(null, null);
    }

    /// <summary>Asks the service for the country and stores the reply for the next start. The callbacks can be null.</summary>
    void Ask(Action<GeoIpResult>? onOk, Action? onFail)
    {
        if (settings.GeoIpUrl == "")
        {
            onFail?.Invoke();
            return;
        }

        Log.Info("#networking# Calling geo ip...");
        StartRoutine(transport.Get(settings.GeoIpUrl, answer =>
        {
            if (answer.Status == 200 && Read(answer.Text) is { } result)
            {
                Log.Info("#networking# Geo ip result: " + result.CountryCode);
                preferences.Set(LastAnswer, answer.Text);
                onOk?.Invoke(GeoData = result);
            }
            else if (onFail is not null)
            {
                if (answer.Status == 200) analytics.SendEvent(new ErrorEvent("GEOIP_FAILED", ESeverity.Error, "Failed to get Geo IP"));
                onFail();
            }
        }, Patience));
    }

    GeoIpResult? Read(string text)
    {
        try
        {
            return text.TrimStart().StartsWith('{') ? json.DeserializeObject<GeoIpResult>(text) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
