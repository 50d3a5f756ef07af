using Gorvash.Client;

namespace Gorvash.Workshop;

/// Until the program ends.
sealed class SettingsHack(AnalyticsSettings analytics) : ICheats
{
    public bool AreAnalyticsEnabled
    {
        get => analytics.AreAnalyticsEnabled;
        set => analytics.AreAnalyticsEnabled = value;
    }
}
