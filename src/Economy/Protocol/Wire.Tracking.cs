namespace Gorvash.Economy;

public static partial class Wire
{
    public static class AdvertisingTracking
    {
        public const string Path = "Config/AdvertisingTrackingRequest";
        public const string ShowPrevious = "showPrevious", IsEnabled = "isEnabled";
    }
}
