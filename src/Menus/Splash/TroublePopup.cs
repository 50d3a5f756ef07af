using Gorvash.Client;
using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

/// Lies over everything for as long as there is trouble with the server. The way on is to try again, or to begin anew with another account.
sealed class TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action? beginAnew) : Component
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Node Content = null!;
    [Assigned] internal Label Title = null!, Message = null!, Code = null!;
    [Assigned] internal GorvashButton TryAgainButton = null!, BeginAnewButton = null!;

    IDisposable? _subscription;

    protected override void OnCreated()
    {
        TryAgainButton.onClick += tryAgain;
        BeginAnewButton.onClick += beginAnew;
        _subscription = trouble.Subscribe(Show);
    }

    protected override void OnDestroyed() => _subscription?.Dispose();

    void Show(Trouble? current)
    {
        Content.Active = current is not null;
        if (current is null) return;

        Title.Text = current.Title;
        Message.Text = current.Message;
        Code.Text = current.ErrorCode == ErrorCodes.None ? "" : _texts.Get("UI_LOGIN_ERROR_FORMAT", current.ErrorCode);
        BeginAnewButton.Node.Active = current.IsUnknownAccount && beginAnew is not null;
    }
}
