namespace Gorvash.Shell;

/// <summary>A panel with one button that bounces in over everything else. It isn't part of the menu stack.</summary>
abstract class SystemPopup : Menu
{
    const int Layer = 100;
    const float Bounciness = 1.7f;

    protected static readonly Place TitlePlace = Place.At(48, 32, 944, 104), ButtonPlace = Place.BottomCentre(460, 140).Inset(0, 48);

    CanvasGroup _contentArea = null!;
    GorvashButton _button = null!;

    protected Node ButtonNode => _button.Node;

    protected abstract void OnButtonClicked();

    protected Node Layout(string buttonKey, params ReadOnlySpan<Node> content)
    {
        var panel = Panels.Plate("Panel", Theme.Panel, Place.Centre(1040, 560)).With(new CanvasGroup().As(out _contentArea));
        var node = Frames.Bare(this,
            Panels.Veil(),
            panel.Holding(content).Holding(Buttons.Big("Go", buttonKey, Theme.Gold, ButtonPlace).As(out _button)));
        node.Require<Canvas>().Layer = Layer;
        return node.Inactive();
    }

    protected static Node Message(string? key = null) =>
        Labels.Sentence("Message", Place.At(72, 144, 896, 168), style: Theme.Message, key: key);

    protected override void SubscribeToEventsInternal() => On(_button, OnButtonClicked);

    protected override Sequence ShowInternal() =>
        UIAnimations.FadeIn(Group, FadeSeconds).Join(UIAnimations.BouncyScaleIn(_contentArea, Bounciness, FadeSeconds));

    protected override Sequence HideInternal() =>
        UIAnimations.FadeOut(Group, FadeSeconds).Join(UIAnimations.BouncyScaleOut(_contentArea, Bounciness, FadeSeconds));
}

sealed class LoginErrorPopup(Action tryAgain) : SystemPopup
{
    [Inject] readonly Texts _texts = null!;

    Label _title = null!, _message = null!, _code = null!;

    public Node Build() => Layout("UI_TRY_AGAIN",
        Labels.Blank("Title", Theme.Title, TitlePlace).As(out _title),
        Message().As(out _message),
        Labels.Blank("Code", Theme.Small, Place.At(320, 316, 400, 40), colour: Theme.Secondary).As(out _code));

    public void SetData(int errorCode)
    {
        _title.Text = _texts.Get("UI_LOGIN_ERROR_TITLE");
        _message.Text = _texts.Get(errorCode == ErrorCodes.ProxyError ? "UI_PROXY_ERROR" : "UI_LOGIN_ERROR_MESSAGE");
        _code.Text = _texts.Get("UI_LOGIN_ERROR_FORMAT", errorCode);
    }

    /// <summary>Shows any trouble with the server, also after the sign-in: the shell has no other popup for that.</summary>
    public void SetData(Trouble trouble)
    {
        SetData(trouble.ErrorCode);
        if (trouble.Title == _title.Text) return;

        _title.Text = trouble.Title;
        _message.Text = trouble.Message;
    }

    protected override void OnButtonClicked() => tryAgain();
}

/// <summary>Asks for a new version. Its button opens the page to download it, or tries again if no page is set.</summary>
sealed class NewVersionPopup(Action tryAgain) : SystemPopup
{
    [Inject] readonly GameSettings _gameSettings = null!;
    [Inject] readonly UrlOpener _browser = null!;

    GorvashButton _downloadButton = null!;

    public Node Build() => Layout("UI_TRY_AGAIN",
        Labels.Plain("SHELL_NEW_VERSION", Theme.Title, TitlePlace),
        Message("UI_NEW_VERSION_ERROR"),
        Buttons.Big("Download", "SHELL_DOWNLOAD", Theme.Gold, ButtonPlace).As(out _downloadButton));

    protected override void InitializeInternal()
    {
        _downloadButton.Node.Active = _gameSettings.URL_GOOGLE_PLAY != "";
        ButtonNode.Active = !_downloadButton.Node.Active;
    }

    protected override void SubscribeToEventsInternal()
    {
        base.SubscribeToEventsInternal();
        On(_downloadButton, () => _browser.Open(_gameSettings.URL_GOOGLE_PLAY));
    }

    protected override void OnButtonClicked() => tryAgain();
}
