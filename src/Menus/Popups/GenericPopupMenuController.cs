namespace Gorvash.Menus;

/// <summary>The popup for all messages and questions of the game.</summary>
sealed class GenericPopupMenuController() : GorvashMenuController<GenericPopupMenuView>(GenericPopupLayout.Build)
{
    readonly Queue<GenericPopupData> _waiting = [];
    GenericPopupData _data = null!;

    /// <summary>Shows a message or a question. Replaces one that is open. If an answered one is still closing, waits for that.</summary>
    public void ShowMenu(GenericPopupData data)
    {
        if (!IsOpen && IsTransitioning)
        {
            _waiting.Enqueue(data);
            return;
        }

        _data = data;
        Menu.SetData(data);
        if (!IsOpen) ShowMenu();
    }

    /// <summary>Closes a message that is no longer true. Does nothing if it has been answered, or replaced by another.</summary>
    public void Withdraw(GenericPopupData data)
    {
        if (IsOpen && _data == data) HideWhenPossible();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.ConfirmButton, () => Answer(_data.OnConfirmCallback));
        On(Menu.BuyButton, () => Answer(_data.OnConfirmCallback));
        On(Menu.BuyButton.OnNotEnoughResources, _ => (_data as GenericBuyPopupData)?.OnMissingResourcesCallback?.Invoke());
        On(Menu.CancelButton, () => Answer(_data.OnCancelCallback));
    }

    /// <summary>Shows the next waiting message, one picture later, so that a popup that the answer itself opens comes first.</summary>
    protected override void PostHide() => Menu.Node.After(0, () =>
    {
        if (!IsOpen && _waiting.TryDequeue(out var next)) ShowMenu(next);
    });

    void Answer(Action? callback) => HideMenu().AppendCallback(() => callback?.Invoke());
}
