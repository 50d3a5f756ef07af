namespace Gorvash.Menus.Tests;

public sealed class ChatScreenTests : TestMenus
{
    const string Me = "Ann#0001", Other = "Bob#0002";

    readonly ChatMenuView _view;

    public ChatScreenTests()
    {
        _view = UI.Add<ChatMenuView>(ChatMenuLayout.Build());
        UI.ShowMenu(_view);
        var messages = Enumerable.Range(0, 30).Select(number => new ChatMessageUIModel(Other, $"{number}"));
        _view.SetData(new ChatUIModel(Me, ConnectedUsersAmount: 2, MessagesLengthLimit: 140, [.. messages]));
        Settle();
    }

    [Theory]
    [InlineData(false, Other, true)]
    [InlineData(true, Other, false)]
    [InlineData(true, Me, true)]
    public void A_new_message_comes_into_sight_unless_it_would_disturb_a_reader(bool readsOldOnes, string sender, bool isShown)
    {
        var list = _view.Node.GetInChildren<ReusingList>()!;
        if (readsOldOnes) list.JumpTo(3);
        _view.OnMessageReceived(new ChatMessageUIModel(sender, "new"));
        Settle();

        Assert.Equal(isShown, list.LastInSight == 30);
    }

    [Fact]
    public void Enter_sends_the_words_once_and_blanks_not_at_all()
    {
        using var sent = R3.ObservableSubscribeExtensions.Subscribe(_view.MessageSubmitted, Heard.Add);
        Click(_view.Field);
        foreach (var typed in new[] { "   ", "  hello there ", new string('a', 200) })
        {
            Tree.Input.Type(typed);
            Tree.Step(1 / 60f);
            Tap(Key.Enter);
        }

        Assert.Equal(["hello there", new string('a', 140)], Heard);
    }
}
