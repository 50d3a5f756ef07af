namespace Gorvash.Menus.Tests;

public sealed class GenericPopupTests : TestMenus
{
    GenericPopupMenuController Popup => Resolve<GenericPopupMenuController>();

    [Fact]
    public void An_answer_counts_once_after_it_has_gone()
    {
        Popup.ShowMenu(Question("first"));
        Settle();

        Click(Popup.Menu.CancelButton);
        Click(Popup.Menu.ConfirmButton);
        Assert.Empty(Heard);
        Settle();

        Assert.Equal(["no to first"], Heard);
    }

    [Theory]
    [InlineData(true, "no to first")]
    [InlineData(false, "yes to first")]
    public void Escape_presses_cancel_or_else_the_only_button(bool hasCancel, string answer)
    {
        Popup.ShowMenu(Question("first") with { ShowCancelButton = hasCancel });
        Settle();
        Tap(Key.Escape);
        Settle();

        Assert.Equal([answer], Heard);
        Assert.False(Popup.IsOpen);
    }

    [Fact]
    public void A_popup_asked_for_while_one_leaves_is_shown_and_not_answered_unseen()
    {
        Popup.ShowMenu(Question("first") with { OnConfirmCallback = () => Popup.ShowMenu(Question("follow-up")) });
        Settle();
        Click(Popup.Menu.ConfirmButton);
        Popup.ShowMenu(Question("newcomer"));

        for (var i = 0; i < 2; i++)
        {
            Settle();
            Heard.Add(Popup.Menu.Title.Text);
            Click(Popup.Menu.ConfirmButton);
        }
        Settle();

        Assert.Equal(["follow-up", "yes to follow-up", "newcomer", "yes to newcomer"], Heard);
        Assert.False(Popup.IsOpen);
    }

    [Fact]
    public void A_second_popup_takes_the_place_of_one_that_is_open()
    {
        Popup.ShowMenu(Question("first"));
        Popup.ShowMenu(Question("second"));
        Settle();
        Click(Popup.Menu.ConfirmButton);
        Settle();

        Assert.Equal(["yes to second"], Heard);
        Assert.False(Popup.IsOpen);
    }

    [Fact]
    public void A_price_is_only_accepted_once_the_player_can_pay_it()
    {
        Popup.ShowMenu(new GenericBuyPopupData("Skip", "Really?", eResource.GEMS, Balance + 1)
        {
            OnConfirmCallback = () => Heard.Add("bought"),
            OnMissingResourcesCallback = () => Heard.Add("short"),
        });
        Settle();
        var price = Popup.Menu.BuyButton.Amounts.Widgets[0].AmountLabel;
        Click(Popup.Menu.BuyButton);
        Assert.Equal(Theme.Coral, price.Colour);

        Balance++;
        Click(Popup.Menu.BuyButton);
        Assert.Equal(Theme.Cream, price.Colour);
        Settle();

        Assert.Equal(["short", "bought"], Heard);
    }

    GenericPopupData Question(string title) => new(title, "Really?", "Yes", ShowCancelButton: true)
    {
        OnConfirmCallback = () => Heard.Add($"yes to {title}"),
        OnCancelCallback = () => Heard.Add($"no to {title}"),
    };
}
