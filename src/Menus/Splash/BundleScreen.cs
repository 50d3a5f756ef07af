using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Shows the boot's downloads on the splash. The popup is built only when one has failed.</summary>
public sealed class BundleScreen(NodeTree tree, RestartManager restartManager) : IBundleScreen
{
    BundleErrorPopup? _popup;

    public bool BundleIsVisible => Splash is { BundleIsVisible: true };

    SplashScreen? Splash => tree.Main.Root.GetInChildren<SplashScreen>();

    public void ShowBundleInfo(bool showBundle, bool showTips) => Splash?.ShowBundleInfo(showBundle, showTips);

    public void UpdateBundleProgress(float share, string text) => Splash?.UpdateBundleProgress(share, text);

    public void ShowError(string bundleId)
    {
        _popup = tree.Add(BundleErrorPopup.Layout(restartManager.Restart)).Require<BundleErrorPopup>();
        _popup.Initialize();
        _popup.HideInstantly();
        _popup.SetData(canRetry: true, bundleId);
        _popup.Show();
        _popup.GainFocus();
    }

    public void HideError()
    {
        _popup?.Dispose();
        _popup?.Node.Destroy();
        _popup = null;
    }
}
