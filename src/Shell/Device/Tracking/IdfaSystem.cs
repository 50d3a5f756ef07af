using Gorvash.Server;
using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>Asks the server whether the player must consent to tracking, and whether our own screen comes before the platform's.</summary>
sealed class CallAdvertisingTrackingRequest(CallContext context) : CallBase(context, Wire.AdvertisingTracking.Path)
{
    [JsonProperty(Wire.AdvertisingTracking.ShowPrevious)] public bool ShowPrevious { get; set; }

    [JsonProperty(Wire.AdvertisingTracking.IsEnabled)] public bool IsEnabled { get; set; }
}

/// <summary>A desktop has no advertising id to ask about, so whoever waits for the answer goes on at once.</summary>
sealed class IdfaSystem(CallFactory calls)
{
    public bool AdvertisingTrackingEnabled => true;

    public bool AdvertisingTrackingPending => false;

    public bool ShouldShowMenu => false;

    /// <summary>Asks for consent if the server says so, and then runs `next`. If the call fails, `next` runs at once.</summary>
    public void Request(Action next) => calls.Send<CallAdvertisingTrackingRequest>(
        call => call.IsQuiet = true,
        onOk: reply =>
        {
            if (reply.IsEnabled) ShowMenu(reply.ShowPrevious, next);
            else next();
        },
        onFail: _ => next());

    public void ShowMenu(bool showPrevious, Action callback) => callback();
}

/// <summary>Consent to tracking matters only where there are adverts.</summary>
sealed class AskAboutTracking() : OpenCommand(Wire.AdvertisingTracking.Path)
{
    public override void Run(Call call)
    {
        var hasAdverts = call.Content.Model.GetConfiguration() is { video_ads_enabled: true };
        call.Reply[Wire.AdvertisingTracking.IsEnabled] = hasAdverts;
        call.Reply[Wire.AdvertisingTracking.ShowPrevious] = hasAdverts;
    }
}
