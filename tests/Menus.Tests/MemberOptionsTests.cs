using System.Numerics;

namespace Gorvash.Menus.Tests;

public sealed class MemberOptionsTests : TestMenus
{
    [Fact]
    public void The_options_for_a_party_member_do_not_outlast_a_match()
    {
        var options = ShowOptions();
        Settle();
        Assert.True(options.IsVisible);

        UI.DisableUI();
        Settle();
        UI.EnableUI();

        Assert.False(options.IsVisible || options.Node.Active);
    }

    [Theory]
    [InlineData(.15f, true)]
    [InlineData(.5f, false)]
    public void A_double_click_opens_the_options_and_does_not_shut_them_again(float secondsBetween, bool staysOpen)
    {
        var options = ShowOptions();
        Tree.Run(secondsBetween);
        options.HideButton.Invoke();
        Settle();

        Assert.Equal(staysOpen, options.IsVisible);
    }

    PartySlotBubblePopupWidget ShowOptions()
    {
        var options = Open(PartySlotBubblePopupWidget.Layout()).Node.GetInChildren<PartySlotBubblePopupWidget>()!;
        options.SetData(new PartySlotBubblePopupUIModel("Bram#7710", CanBeExpelled: true, CanBeAddedAsFriend: false));
        options.Show(Vector2.Zero);
        return options;
    }
}
