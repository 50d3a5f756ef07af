using System.Numerics;

namespace Gorvash.Menus.Tests;

public sealed class MemberOptionsTests : TestMenus
{
    [Fact]
    public void The_options_for_a_party_member_do_not_outlast_a_match()
    {
        var view = Open(PartySlotBubblePopupWidget.Layout());
        var options = view.Node.GetInChildren<PartySlotBubblePopupWidget>()!;
        options.SetData(new PartySlotBubblePopupUIModel("Bram#7710", CanBeExpelled: true, CanBeAddedAsFriend: false));
        options.Show(Vector2.Zero);
        Settle();
        Assert.True(options.IsVisible);

        UI.DisableUI();
        Settle();
        UI.EnableUI();

        Assert.False(options.IsVisible || options.Node.Active);
    }
}
