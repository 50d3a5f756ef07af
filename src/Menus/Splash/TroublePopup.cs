using Gorvash.Client;
using R3;

namespace Gorvash.Menus;

/// Lies over everything for as long as there is trouble with the server. Its one way on is to try again.
sealed class TroublePopup(Observable<Trouble?> trouble, Action tryAgain) : Component
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Node Content = null!;
    [Assigned] internal Label Title = null!, Message = null!, Code = null!;
    [Assigned] internal GorvashButton Button = null!;

    IDisposable? _subscription;

    protected override void OnCreated()
    {
        Button.onClick += tryAgain;
        _subscription = trouble.Subscribe(Show);
    }

    protected override void OnDestroyed() => _subscription?.Dispose();

    void Show(Trouble? current)
    {
        Content.Active = current is not null;
        if (current is null) return;

        Title.Text = current.Title;
        Message.Text = current.Message;
        Code.Text = _texts.Get("UI_LOGIN_ERROR_FORMAT", current.ErrorCode);
    }
}
