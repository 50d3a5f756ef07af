/*
 * Lets the player read inbox messages, claim their prizes and delete them. Showing the menu asks
 * the inbox system for a refresh; Refresh rebuilds the list from what that system holds and picks
 * a message for Open, which fills the right side. Rows keep no selection of their own: a press
 * calls Open, and on each tick a row asks IsOpen which face to wear. Hiding the menu closes the
 * open message.
 */
namespace Gorvash.Shell;

/// <summary>Shows the server's messages on the left, the first to expire on top. The open one is on the right, with its prizes.</summary>
sealed class InBoxMenu : ShellMenu
{
    const float RowHeight = 152;

    [Inject] readonly IInBoxSystem _inbox = null!;
    [Inject] readonly ITimeProvider _time = null!;

    [Assigned] internal Node Letter = null!, Hint = null!, Prizes = null!;
    [Assigned] internal Label Title = null!, Sender = null!, Body = null!, ClaimWords = null!;
    [Assigned] internal GorvashButton ClaimButton = null!, DeleteButton = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    Message? _open;

    /// <summary>The prizes that were just claimed from the open message. The message itself no longer has them.</summary>
    GachaPrizesModel[] _claimed = [];

    public InBoxMenu()
    {
        var row = new CellKind(() => InBoxLayout.Row(new MessageRow(this)), RowHeight);
        List = new WidgetList<Message>(_ => row);
    }

    public WidgetList<Message> List { get; }

    /// <summary>
    /// Compares ids, not references, because a reply brings new Message objects for the same
    /// messages.
    /// </summary>
    public bool IsOpen(Message message) => message.Id == _open?.Id;

    public void Open(Message? message)
    {
        // Must run before _open changes, since it compares the old id with the new one. Reopening
        // the same message after a claim keeps its claimed prizes on show; another message, or
        // none, drops them.
        if (message?.Id != _open?.Id) _claimed = [];
        _open = message;
        Letter.Active = message is not null;
        Hint.Active = message is null;
        if (message is null) return;

        // A message past its expiration shows no time left: 1000 - 1300 becomes 0, not -300.
        var timeLeft = Math.Max(0, message.Expiration - _time.Time).ToShortReadableTime(Texts, maxTimeUnits: 2);
        var hasPrizes = message.Body.Loot is not [];
        Title.Text = message.Title.GetText(Texts);
        Sender.Text = Texts.Get("SHELL_MESSAGE_FROM", message.From, timeLeft);
        Body.Text = message.Body.Text.GetText(Texts);
        GachaLayout.ShowPrizes(Prizes, hasPrizes ? message.Body.Loot : _claimed);
        ClaimButton.Interactable = hasPrizes;
        // With loot, the button can be pressed. With the loot gone but prizes just claimed, it
        // stays visible, disabled, with the words for "taken". With neither, it is hidden.
        ClaimButton.Node.Active = hasPrizes || _claimed is not [];
        ClaimWords.Text = Texts.Get(hasPrizes ? "SHELL_TAKE" : "SHELL_TAKEN");

        // Prizes would be thrown away with their letter.
        DeleteButton.Interactable = !hasPrizes;
    }

    protected override void PostShow() => _inbox.Refresh();

    protected override void PostHide() => Open(null);

    protected override void SubscribeToEventsInternal()
    {
        On(ClaimButton, () => _inbox.Claim(_open!.Id, call => _claimed = call.Prizes, call => ShowError(call.ErrorCode)));
        On(DeleteButton, () => _inbox.Delete(_open!.Id, onFail: call => ShowError(call.ErrorCode)));
    }

    /// <summary>A reply replaces every message, so they are read afresh.</summary>
    protected override void Refresh()
    {
        List<Message> messages = [.. _inbox.GetSortedMessagesIds().Select(_inbox.GetMessage).OfType<Message>()];
        List.Show(messages);
        // The open message stays open while its id is still listed. After its deletion the first
        // message takes its place, and an empty list gives null, which shows the hint.
        Open(messages.Find(IsOpen) ?? messages.FirstOrDefault());
    }

    void ShowError(int errorCode) => Warning.Show(Texts.Explain(errorCode));
}

sealed class MessageRow(InBoxMenu menu) : PooledWidget<Message>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal IconWidget Picture = null!;
    [Assigned] internal Label Title = null!, Sender = null!;

    public override void RefreshData()
    {
        Node.Name = Model.Body.Text.Key;
        Picture.Load(Model.Body.Loot is [] ? "icon_news" : "icon_gift");
        Title.Text = Model.Title.GetText(_texts);
        Sender.Text = Model.From;
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => menu.Open(Model));

    protected override void TickInternal(float deltaTime) => Button.Face = menu.IsOpen(Model) ? Theme.Chosen : Theme.Panel;
}
