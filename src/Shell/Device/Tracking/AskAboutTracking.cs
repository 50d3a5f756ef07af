namespace Gorvash.Server;

/// Consent to tracking matters only where there are adverts.
sealed class AskAboutTracking() : OpenCommand(Wire.AdvertisingTracking.Path), IShellCommand
{
    public override void Run(Call call)
    {
        var hasAdverts = call.Content.Model.GetConfiguration() is { video_ads_enabled: true };
        call.Reply[Wire.AdvertisingTracking.IsEnabled] = hasAdverts;
        call.Reply[Wire.AdvertisingTracking.ShowPrevious] = hasAdverts;
    }
}
