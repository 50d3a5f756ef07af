using System.ComponentModel;
using System.Diagnostics;

namespace Gorvash.Engine;

/// <summary>Opens web pages in the player's browser. A tree without a window only raises `Opened`.</summary>
public sealed class UrlOpener : TreeService
{
    public event Action<Uri>? Opened;

    internal bool HasBrowser { get; set; }

    /// <summary>
    /// Opens a page if its address is http or https. Addresses come from the server, and the desktop would also run a file.
    /// Returns false, and logs the reason, if the page can't be opened.
    /// </summary>
    public bool Open(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
        {
            Log.Error($"'{url}' is not opened: only http and https addresses are.");
            return false;
        }

        if (HasBrowser && !Browse(page)) return false;
        Opened?.Invoke(page);
        return true;
    }

    static bool Browse(Uri page)
    {
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Win32Exception error)
        {
            Log.Warn($"No browser could be started for {page.AbsoluteUri}: {error.Message}");
            return false;
        }
    }
}
