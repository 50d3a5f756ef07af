using Gorvash.Client;
using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

/// <summary>
/// Covers everything while there is trouble with the server. The player can try again, begin anew with another account if theirs is
/// unknown, or open the page of a newer version if the settings have its address.
/// </summary>
sealed class TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action? beginAnew, string answerKey) : Component
{
    [Inject] readonly Texts _texts = null!;
    [Inject(Optional = true)] readonly GameSettings? _settings = null;
    [Inject] readonly UrlOpener _browser = null!;

    [Assigned] internal Node Content = null!;
    [Assigned] internal Label Title = null!, Message = null!, Code = null!;
    [Assigned] internal GorvashButton TryAgainButton = null!, BeginAnewButton = null!, DownloadButton = null!;

    IDisposable? _subscription;

    protected override void OnCreated()
    {
        TryAgainButton.onClick += tryAgain;
        BeginAnewButton.onClick += beginAnew;
        DownloadButton.onClick += () => _browser.Open(_settings!.URL_GOOGLE_PLAY);
        _subscription = trouble.Subscribe(Show);
    }

    protected override void OnDestroyed() => _subscription?.Dispose();

    void Show(Trouble? current)
    {
        Content.Active = current is not null;
        if (current is null) return;

        Title.Text = current.Title;
        Message.Text = current.Message;
        TryAgainButton.Node.GetInChildren<Label>()!.Text = _texts.Get(current.IsOver ? "UI_ACCEPT" : answerKey);
        Code.Text = current.ErrorCode == ErrorCodes.None ? "" : _texts.Get("UI_LOGIN_ERROR_FORMAT", current.ErrorCode);
        BeginAnewButton.Node.Active = current.IsUnknownAccount && beginAnew is not null;
        ShowWayToUpdate(current.IsOldVersion && _settings is { URL_GOOGLE_PLAY.Length: > 0 });
    }

    /// <summary>Makes the download the main button if its address is known, since trying again rarely helps an outdated game.</summary>
    void ShowWayToUpdate(bool isKnown)
    {
        DownloadButton.Node.Active = isKnown;
        TryAgainButton.Face = isKnown ? Theme.Violet : Theme.Gold;
        TryAgainButton.Node.Require<Shortcut>().Enabled = !isKnown;
    }
}
