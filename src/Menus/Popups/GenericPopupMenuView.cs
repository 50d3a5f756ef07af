using System.Numerics;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>A message or a question, in the player's language already. The callbacks run once the popup has closed.</summary>
record GenericPopupData(string TitleText, string Message, string? ConfirmButtonText, bool ShowCancelButton = false)
{
    /// <summary>It lies over a tutorial, and can be answered whatever that asks for.</summary>
    public bool IsError { get; init; }

    public Action? OnConfirmCallback { get; init; }

    public Action? OnCancelCallback { get; init; }
}

/// <summary>A question whose yes has a price.</summary>
sealed record GenericBuyPopupData(string Title, string Message, eResource CostResource, int CostAmount)
    : GenericPopupData(Title, Message, ConfirmButtonText: null, ShowCancelButton: true)
{
    /// <summary>The player can't pay. The popup stays open.</summary>
    public Action? OnMissingResourcesCallback { get; init; }
}

sealed class GenericPopupMenuView : GorvashMenuView
{
    const int OverDialogs = 60;

    [Assigned] internal Label Title = null!, Message = null!, ConfirmLabel = null!;
    [Assigned] internal GorvashButton ConfirmButton = null!, CancelButton = null!;
    [Assigned] internal BuyButtonBasic BuyButton = null!;

    /// <summary>For a bubble that points at it.</summary>
    public Vector2 BuyButtonPos => BuyButton.Node.Rect.InWindow.Centre;

    internal override ePartyActivity PartyActivity => ePartyActivity.NONE;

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

    /// <summary>A question is answered with no, and a message is read.</summary>
    public override void OnAndroidBackButtonClicked() => (CancelButton.Node.Active ? CancelButton : ConfirmButton).Invoke();
}
