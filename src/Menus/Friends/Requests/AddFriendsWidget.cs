using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

/// The player's own ID to hand out, and a field for somebody else's.
sealed class AddFriendsWidget : BaseWidget
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal PlayerNameLabel OwnId = null!;
    [Assigned] internal InputField Field = null!;
    [Assigned] internal GorvashButton CopyButton = null!, ShareButton = null!, InviteButton = null!;

    readonly Subject<string> _invited = new();

    /// With a well-formed ID.
    public Observable<string> Invited => _invited;

    public void SetData(string userId, bool hasSeasonPass) => OwnId.Show(userId, hasSeasonPass);

    public void Clear()
    {
        Field.Text = "";
        InviteButton.Interactable = false;
    }

    protected override void OnCreated()
    {
        Field.MaxLength = UserNameUtils.AddFriendMaxCharacters;
        Field.Hint = _texts.Get("UI_FRIENDS_ADD_HINT");
        Field.Changed += id => InviteButton.Interactable = UserNameUtils.CheckIDValidity(id);
        Field.Submitted += _ => Invite();
    }

    protected override void SubscribeToEventsInternal() => On(InviteButton, Invite);

    void Invite()
    {
        if (InviteButton.Interactable) _invited.OnNext(Field.Text);
        else Field.StartEditing();
    }
}
