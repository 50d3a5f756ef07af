using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// The popup that blocks all input while the player waits for the server. It closes when any server call ends, unless one that was made
/// with `While` is still running.
/// </summary>
sealed class LoadingPopupMenuController(ServerCallEvents calls) : GorvashMenuController<LoadingPopupMenuView>(LoadingPopupLayout.Build)
{
    readonly Queue<Action> _unsent = [];
    readonly HashSet<CallBase> _underway = [];

    /// <summary>True while the popup is open, or is about to open because of `While`.</summary>
    public bool IsWaiting => IsOpen || !IsIdle;

    bool IsIdle => _unsent.Count == 0 && _underway.Count == 0;

    /// <summary>Opens the popup and calls `send`. If that makes no server call, closes again, or the player would be locked out.</summary>
    public void While(Action send)
    {
        _unsent.Enqueue(send);
        ShowWhenPossible(SendAll);
    }

    /// <summary>
    /// Closes the popup when the calls made with `While` have ended. If it closed after somebody else's call, the player could press the
    /// button below it again, and pay twice.
    /// </summary>
    public void OnServerCallFinished(CallBase call)
    {
        _underway.Remove(call);
        if (IsOpen && IsIdle) HideWhenPossible();
    }

    void SendAll()
    {
        if (_unsent.Count == 0) return;

        Action[] sends = [.. _unsent];
        _unsent.Clear();
        calls.Started += Await;
        try
        {
            foreach (var send in sends) send();
        }
        finally
        {
            calls.Started -= Await;
            if (IsIdle) HideWhenPossible();
        }
    }

    void Await(CallBase call) => _underway.Add(call);
}

sealed class LoadingPopupMenuView : GorvashMenuView
{
    public override void OnAndroidBackButtonClicked() { }
}

static class LoadingPopupLayout
{
    /// <summary>Seconds until the popup becomes visible. Most calls have ended by then, and cause no flicker.</summary>
    const float PatienceSeconds = .45f;

    public static Node Build() => Frames.Bare(new LoadingPopupMenuView(),
        Panels.Veil(ink: .25f),
        new Node("Waiting") {
            new Arrival { Delay = PatienceSeconds },
            Panels.Veil(ink: .45f),
            Panels.Plate("Panel", Theme.Panel, Place.Centre(480, 264)).Holding(
                Panels.Row("Souls", Place.Top(176).Inset(0, 8), gap: 8).Holding(Soul(0), Soul(1), Soul(2)),
                Labels.Plain("UI_ONE_MOMENT", Theme.Number, Place.Bottom(56).Inset(0, 32))),
        });

    static Node Soul(int index) =>
        Pictures.Icon("currency_soul", 80).With(new Swaying(.9f) { Up = 14, Swell = .06f, Phase = index * .16f });
}

sealed class LoadingPopupSample() : MenuSample<LoadingPopupMenuView>("loading-popup", LoadingPopupLayout.Build);
