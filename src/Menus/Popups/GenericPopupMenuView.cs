using System.Numerics;

namespace Gorvash.Menus;

sealed class GenericPopupMenuView : GorvashMenuView
{
    const int OverDialogs = 60;

    [Assigned] internal Label Title = null!, Message = null!, ConfirmLabel = null!;
    [Assigned] internal GorvashButton ConfirmButton = null!, CancelButton = null!;
    [Assigned] internal BuyButton BuyButton = null!;

    /// For a bubble that points at it.
    public Vector2 BuyButtonPos => BuyButton.Node.Rect.InWindow.Centre;

    public void SetData(GenericPopupData data)
    {
        Node.Require<Canvas>().Layer = data.IsError ? OverDialogs : 0;
        (Node.Get<Unfiltered>() ?? Node.Add(new Unfiltered())).Enabled = data.IsError;

        Title.Text = data.Title;
        Message.Text = data.Message;
        ConfirmLabel.Text = data.ConfirmText ?? "";
        CancelButton.Node.Active = data.ShowCancelButton;

        var purchase = data as GenericBuyPopupData;
        ConfirmButton.Node.Active = purchase is null;
        BuyButton.Node.Active = purchase is not null;
        if (purchase is not null) BuyButton.SetCost(purchase.CostResource, purchase.CostAmount);
    }

    /// It wants an answer.
    public override void OnBackButtonClicked() { }
}
