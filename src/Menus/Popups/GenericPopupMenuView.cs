using System.Numerics;

namespace Gorvash.Menus;

/// <summary>A message or a question, in the player's language already. The callbacks run once the popup has closed.</summary>
record GenericPopupData(string TitleText, string Message, string? ConfirmButtonText, bool ShowCancelButton = false)
{
    /// <summary>Whether the popup lies above tutorials, and can be answered even while a tutorial locks the other buttons.</summary>
    public bool IsError { get; init; }

    public Action? OnConfirmCallback { get; init; }

    public Action? OnCancelCallback { get; init; }
}

/// <summary>A question whose confirming button has a price.</summary>
sealed record GenericBuyPopupData(string Title, string Message, eResource CostResource, int CostAmount)
    : GenericPopupData(Title, Message, ConfirmButtonText: null, ShowCancelButton: true)
{
    /// <summary>Called when the player confirms but can't pay. The popup stays open.</summary>
    public Action? OnMissingResourcesCallback { get; init; }
}

sealed class GenericPopupMenuView : GorvashMenuView
{
    const int OverDialogs = 60;

    [Assigned] internal Label Title = null!, Message = null!, ConfirmLabel = null!;
    [Assigned] internal GorvashButton ConfirmButton = null!, CancelButton = null!;
    [Assigned] internal BuyButtonBasic BuyButton = null!;

    /// <summary>The centre of the buy button in window pixels, for a bubble that points at it.</summary>
    public Vector2 BuyButtonPos => BuyButton.Node.Rect.InWindow.Centre;

    public void SetData(GenericPopupData data)
    {
        Node.Require<Canvas>().Layer = data.IsError ? OverDialogs : 0;
        (Node.Get<Unfiltered>() ?? Node.Add(new Unfiltered())).Enabled = data.IsError;

        Title.Text = data.TitleText;
        Message.Text = data.Message;
        ConfirmLabel.Text = data.ConfirmButtonText ?? "";
        CancelButton.Node.Active = data.ShowCancelButton;

        var purchase = data as GenericBuyPopupData;
        ConfirmButton.Node.Active = purchase is null;
        BuyButton.Node.Active = purchase is not null;
        if (purchase is not null) BuyButton.SetCost(purchase.CostResource, purchase.CostAmount);
    }

    /// <summary>Cancels a question, and confirms a message that can't be cancelled.</summary>
    public override void OnAndroidBackButtonClicked() => (CancelButton.Node.Active ? CancelButton : ConfirmButton).Invoke();
}
