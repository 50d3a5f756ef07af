using Gorvash.Client;
using R3;

namespace Gorvash.Menus;

/// <summary>`Messages` are sorted from old to new. `ConnectedUsersAmount` is 0 while the player isn't connected.</summary>
sealed record ChatUIModel(string MyUserName, int ConnectedUsersAmount, int MessagesLengthLimit, IReadOnlyList<ChatMessageUIModel> Messages);

/// <summary>`UserName` is the sender's unique name.</summary>
sealed record ChatMessageUIModel(string UserName, string Message)
{
    public ChatMessageUIModel(ChatMessage message) : this(message.SenderId, message.MessageText) { }
}

sealed class ChatMenuView : GorvashMenuView
{
    [Inject] readonly IGorvashSoundService _sounds = null!;

    [Assigned] internal ChatScrollerController Scroller = null!;
    [Assigned] internal InputField Field = null!;
    [Assigned] internal GorvashButton SendButton = null!;
    [Assigned] internal Label ConnectedUsers = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    readonly Subject<string> _submitted = new();

    /// <summary>Emits each text that the player sends. Never emits an empty one.</summary>
    public Observable<string> MessageSubmitted => _submitted;

    public void SetData(ChatUIModel model)
    {
        Field.MaxLength = model.MessagesLengthLimit;
        Field.Hint = Texts.Get("UI_CHAT_HINT");
        Field.Text = "";
        Scroller.SetData(model.MyUserName, model.Messages);
        ShowConnectedUsers(model.ConnectedUsersAmount);
    }

    public void ShowConnectedUsers(int amount) => ConnectedUsers.Text = amount > 0 ? $"{amount}" : Texts.Get("UI_CHAT_CONNECTING");

    public void OnMessageReceived(ChatMessageUIModel message) => Add(message, eUISound.ReceiveChatMessage);

    public void OnMessageSent(ChatMessageUIModel message) => Add(message, eUISound.SendChatMessage);

    /// <summary>Says why a message was not sent. Puts its text back into the field, unless the player has begun the next one.</summary>
    public void ShowNotSent(string text, string reasonKey)
    {
        if (Field.Text == "") Field.Text = text;
        Warning.Show(Texts.Get(reasonKey));
    }

    protected override void OnCreated()
    {
        Field.Submitted += Submit;

        // The field always has the keyboard here, so Escape would first only leave the field. If the field is empty, it closes the screen
        // at once.
        Field.PassesEscape = typed => typed == "";
    }

    protected override void SubscribeToEventsInternal() => On(SendButton, () => Submit(Field.Text));

    /// <summary>Adds a message to the list, silently while another screen or a match covers the chat.</summary>
    void Add(ChatMessageUIModel message, eUISound sound)
    {
        Scroller.AddMessage(message);
        if (HasFocus) _sounds.PlaySound(sound);
    }

    void Submit(string typed)
    {
        Field.Text = "";
        Field.StartEditing();
        if (ChatText.Plain(typed) is not "" and var text) _submitted.OnNext(text);
    }
}
