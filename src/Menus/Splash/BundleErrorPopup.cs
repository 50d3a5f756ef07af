using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>
/// Says over the splash that a download of the boot has failed. There is no menu stack yet, so the caller has to show and focus the popup.
/// </summary>
sealed class BundleErrorPopup(Action restart) : Menu
{
    const int OverTheSplash = 95;
    const float Bounciness = 1.7f;

    [Inject] readonly Texts _texts = null!;
    [Inject(Optional = true)] readonly IAnalyticsProvider? _analytics = null;

    [Assigned] internal CanvasGroup ContentArea = null!;
    [Assigned] internal Label Message = null!;
    [Assigned] internal GorvashButton RetryButton = null!;

    public static Node Layout(Action restart)
    {
        var popup = new BundleErrorPopup(restart);
        var node = Frames.Bare(popup,
            Panels.Veil(),
            Panels.Plate("Panel", Theme.Panel, Place.Centre(1000, 440)).With(new CanvasGroup().As(out popup.ContentArea)).Holding(
                Labels.Sentence("Message", Place.TopCentre(880, 176).Inset(0, 40), style: Theme.Message).As(out popup.Message),
                Buttons.Big("Retry", "UI_TRY_AGAIN", Theme.Gold, Place.BottomCentre(460, 140).Inset(0, 48)).As(out popup.RetryButton)));
        node.Require<Canvas>().Layer = OverTheSplash;
        return node;
    }

    public void SetData(bool canRetry, string bundleId)
    {
        Message.Text = canRetry ? _texts.Get("UI_ASSET_BUNDLE_ERROR_MESSAGE") : _texts.Get("UI_ASSET_BUNDLE_NULL_MESSAGE", bundleId);
        RetryButton.Node.Active = canRetry;
    }

    protected override void SubscribeToEventsInternal() => On(RetryButton, OnRetryButtonClick);

    protected override Sequence ShowInternal() =>
        base.ShowInternal().Join(UIAnimations.BouncyScaleIn(ContentArea, Bounciness, FadeSeconds));

    protected override Sequence HideInternal() =>
        base.HideInternal().Insert(0, UIAnimations.BouncyScaleOut(ContentArea, Bounciness, FadeSeconds));

    void OnRetryButtonClick()
    {
        _analytics?.SendEvent(new DesignEvent("Bundle:Retry"));
        restart();
    }
}

sealed class BundleErrorSample() : MenuSample<BundleErrorPopup>("bundle-error", () => BundleErrorPopup.Layout(() => { }))
{
    protected override void Fill(BundleErrorPopup view) => view.SetData(canRetry: true, "heroes");
}
