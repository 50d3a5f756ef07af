namespace Gorvash.Menus;

/// <summary>The game's one dialog for messages and questions.</summary>
sealed class GenericPopupMenuController() : GorvashMenuController<GenericPopupMenuView>(GenericPopupLayout.Build)
{
    readonly Queue<GenericPopupData> _waiting = [];
    GenericPopupData _data = null!;

    /// <summary>It takes the place of a popup that is open, and waits for one that has been answered to leave.</summary>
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

    /// <summary>For a message that holds no longer. One that has been answered, or has given way to another, is left alone.</summary>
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

    /// <summary>A picture later, so that a popup that the answer itself opens comes first.</summary>
    protected override void PostHide() => Menu.Node.After(0, () =>
    {
        if (!IsOpen && _waiting.TryDequeue(out var next)) ShowMenu(next);
    });

    void Answer(Action? callback) => HideMenu().AppendCallback(() => callback?.Invoke());
}
