namespace Gorvash.Workshop.Shell;

sealed record FunnelSettings(string[] FunnelNames);

/// The label under which analytics files a player's purchases. The server picks it, by its index.
sealed class FunnelSystem(FunnelSettings settings, UserModel user)
{
    public bool HasFunnel => user.Funnel >= 0 && user.Funnel < settings.FunnelNames.Length;

    public string FunnelId => HasFunnel ? settings.FunnelNames[user.Funnel] : "";
}
