using Gorvash.Server;
using Newtonsoft.Json;

namespace Gorvash.Shell;

/// Asks whether the player's consent to tracking is to be asked for, and whether our own screen comes before the platform's.
sealed class CallAdvertisingTrackingRequest(CallContext context) : CallBase(context, Wire.AdvertisingTracking.Path)
{
    [JsonProperty(Wire.AdvertisingTracking.ShowPrevious)] public bool ShowPrevious { get; set; }

    [JsonProperty(Wire.AdvertisingTracking.IsEnabled)] public bool IsEnabled { get; set; }
}

/// A desktop has no advertising id to ask about, so whoever waits for the answer goes on at once.
sealed class IdfaSystem(CallFactory calls)
{
    public bool AdvertisingTrackingEnabled => true;

    public bool AdvertisingTrackingPending => false;

    public bool ShouldShowMenu => false;

    /// Lets the server decide. A call that fails holds nothing up.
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

/// Consent to tracking matters only where there are adverts.
sealed class AskAboutTracking() : OpenCommand(Wire.AdvertisingTracking.Path)
{
    public override void Run(Call call)
    {
        var hasAdverts = call.Content.Model.GetConfiguration() is { video_ads_enabled: true };
        call.Reply[Wire.AdvertisingTracking.IsEnabled] = hasAdverts;
        call.Reply[Wire.AdvertisingTracking.ShowPrevious] = hasAdverts;
    }
}
