/*
 * Fills the chat's view with fixed conversations: a usual one, an empty one and one with awkward
 * texts. The subclasses pass their name, user count and messages to the base, whose Fill makes the
 * model from them.
 */
namespace Gorvash.Menus;

abstract class TestChatUIModel(string name, int users, params ChatMessageUIModel[] messages)
    : MenuSample<ChatMenuView>(name, ChatMenuLayout.Build)
{
    /// <summary>
    /// The list recognises own messages by comparing the sender with this name, so they must use
    /// the same constant.
    /// </summary>
    protected const string Me = "Marlow#4821", Tinka = "Tinka#0042", Bram = "Bram#7710";

    protected override void Fill(ChatMenuView view) => view.SetData(new ChatUIModel(Me, users, MessagesLengthLimit: 140, messages));
}

sealed class ChatSample() : TestChatUIModel("chat", users: 3,
    new(Tinka, "Who took the last teacup?"),
    new(Me, "It was lying there all alone."),
    new(Bram, "One more round. This time I buy the lantern first, and then we shall see who gets chased around the pond."),
    new(Tinka, "Ready when you are"),
    new(Me, "Go!"));

/// <summary>
/// With 0 users the view shows its connecting text instead of a number.
/// </summary>
sealed class EmptyChatSample() : TestChatUIModel("chat-empty", users: 0);

/// <summary>Texts that could break the layout: very long words, markup, right-to-left scripts, emoji and stacked accents.</summary>
sealed class AwkwardChatSample() : TestChatUIModel("chat-awkward", users: 4,
    new("WWWWWWWWWWWWWWW#0000", new string('W', 140)),
    new(Bram, "<b>bold</b> <size=400>big <color=#FF0000>red {0}"),
    new("Оскар#5512", "שלום לכולם (مرحبا 123), מה נשמע?"),
    new(Me, "😀👍 Z\u0351\u036B\u0343a\u0300l\u0327go"))
{
    protected override void Fill(ChatMenuView view)
    {
        base.Fill(view);
        // Comes after the base, which sets the limit and empties the field. The limit is 140, so
        // this types 133 letters.
        view.Field.Text = new string('m', view.Field.MaxLength - 7);
    }
}
