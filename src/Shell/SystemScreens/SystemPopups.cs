using R3;

namespace Gorvash.Shell;

/// <summary>Keeps the right popup up for as long as there is trouble with the server.</summary>
sealed class SystemPopups(Observable<Trouble?> trouble, LoginErrorPopup loginError, NewVersionPopup newVersion) : Component
{
    IDisposable? _subscription;
    Sequence? _motion;
    SystemPopup? _shown;

    public static Node Build(Observable<Trouble?> trouble, Action tryAgain)
    {
        var loginError = new LoginErrorPopup(tryAgain);
        var newVersion = new NewVersionPopup(tryAgain);
        return new Node("SystemPopups") { loginError.Build(), newVersion.Build(), new SystemPopups(trouble, loginError, newVersion) };
    }

    protected override void OnFirstFrame()
    {
        foreach (var popup in Node.GetAllInChildren<SystemPopup>())
        {
            popup.Initialize();
            popup.HideInstantly();
        }

        _subscription = trouble.Subscribe(Show);
    }

    protected override void OnDestroyed() => _subscription?.Dispose();

    void Show(Trouble? current)
    {
        if (current is not null) loginError.SetData(current);

        SystemPopup? due = current is null ? null
            : current.ErrorCode == ErrorCodes.ClientVersionRequireUpdate ? newVersion
            : loginError;
        if (due == _shown) return;

        _motion?.Complete();
        _shown?.LoseFocus();
        _motion = _shown?.Hide();
        _shown = due;
        if (due is null) return;

        _motion?.Complete();
        _motion = due.Show();
        due.GainFocus();
    }
}
