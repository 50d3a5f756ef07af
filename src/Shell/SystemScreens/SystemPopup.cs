namespace Gorvash.Shell;

/// <summary>A panel with one button that bounces in over everything else. It isn't part of the menu stack.</summary>
abstract class SystemPopup : Menu
{
    const int Layer = 100;
    const float Bounciness = 1.7f;

    protected static readonly Place TitlePlace = Place.At(48, 32, 944, 104);

    CanvasGroup _contentArea = null!;
    GorvashButton _button = null!;

    protected abstract void OnButtonClicked();

    protected Node Layout(string buttonKey, params ReadOnlySpan<Node> content)
    {
        var panel = Panels.Plate("Panel", Theme.Panel, Place.Centre(1040, 560)).With(new CanvasGroup().As(out _contentArea));
        var node = Frames.Bare(this,
            Panels.Veil(),
            panel.Holding(content).Holding(
                Buttons.Big("Go", buttonKey, Theme.Gold, Place.BottomCentre(460, 140).Inset(0, 48)).As(out _button)));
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

/// <summary>Asks for a new version, and opens the page to download it. If no page is set, the button tries again instead.</summary>
sealed class NewVersionPopup(Action tryAgain) : SystemPopup
{
    [Inject] readonly GameSettings _gameSettings = null!;
    [Inject] readonly UrlOpener _browser = null!;

    public Node Build() =>
        Layout("SHELL_DOWNLOAD", Labels.Plain("SHELL_NEW_VERSION", Theme.Title, TitlePlace), Message("UI_NEW_VERSION_ERROR"));

    protected override void OnButtonClicked()
    {
        if (_gameSettings.URL_GOOGLE_PLAY != "") _browser.Open(_gameSettings.URL_GOOGLE_PLAY);
        else tryAgain();
    }
}
