/*
 * Fills the popup's layout with fixed texts, once as a question that can be cancelled and once as
 * a purchase for 30 gems, which shows both arrangements of buttons that `SetData` can make.
 */
namespace Gorvash.Menus;

sealed class GenericPopupSample() : MenuSample<GenericPopupMenuView>("popup", GenericPopupLayout.Build)
{
    protected override void Fill(GenericPopupMenuView view) => view.SetData(new GenericPopupData(
        "Leave the party?", "Tinka and Oskari will play on without you. They can invite you again at any time.", "Leave", true));
}

sealed class GenericBuyPopupSample() : MenuSample<GenericPopupMenuView>("popup-buy", GenericPopupLayout.Build)
{
    protected override void Fill(GenericPopupMenuView view) =>
        view.SetData(new GenericBuyPopupData("Skip ahead", "Go straight to level 13 of the season pass?", eResource.GEMS, 30));
}
