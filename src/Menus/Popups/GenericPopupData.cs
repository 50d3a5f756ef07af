namespace Gorvash.Menus;

/// A message or a question, in the player's language already. The callbacks run once the popup has closed.
record GenericPopupData(string Title, string Message, string? ConfirmText, bool ShowCancelButton = false)
{
    /// It lies over a tutorial, and can be answered whatever that asks for.
    public bool IsError { get; init; }

    public Action? OnConfirm { get; init; }

    public Action? OnCancel { get; init; }
}

/// A question whose yes has a price.
sealed record GenericBuyPopupData(string Title, string Message, eResource CostResource, int CostAmount)
    : GenericPopupData(Title, Message, ConfirmText: null, ShowCancelButton: true)
{
    /// The player can't pay. The popup stays open.
    public Action? OnMissingResources { get; init; }
}
