using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

/// <summary>The player's own ID to hand out, and a field for somebody else's.</summary>
sealed class AddFriendsWidget : BaseWidget
{
    /// <summary>Extra length of the field, so that an ID with a space before it isn't cut off.</summary>
    const int SpareCharacters = 4;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal TextConditionalGradient OwnId = null!;
    [Assigned] internal InputField Field = null!;
    [Assigned] internal Label WhyOff = null!;
    [Assigned] internal GorvashButton CopyButton = null!, ShareButton = null!, InviteButton = null!;

    readonly Subject<string> _invited = new();

    /// <summary>Emits the ID that the player invites. It is always well-formed.</summary>
    public Observable<string> Invited => _invited;

    /// <summary>The ID in the field, without the spaces that are easily copied along.</summary>
    string Id => Field.Text.Trim();

    public void SetData(string userId, bool hasSeasonPass) => OwnId.SetGradient(userId, hasSeasonPass);

    public void Clear()
    {
        Field.Text = "";
        ShowWhetherValid();
    }

    protected override void OnCreated()
    {
        // A name is cut at its end, where this one has the digits that friends need.
        OwnId.Label.MinScale = .5f;

        Field.MaxLength = UserNameUtils.AddFriendMaxCharacters + SpareCharacters;
        Field.Hint = _texts.Get("UI_FRIENDS_ADD_HINT");
        Field.Changed += _ => ShowWhetherValid();
        Field.Submitted += _ => Invite();
    }

    void ShowWhetherValid()
    {
        InviteButton.Interactable = UserNameUtils.CheckIDValidity(Id);
        WhyOff.Node.Active = !InviteButton.Interactable;
        WhyOff.Colour = Id == "" ? Theme.Secondary : Theme.Coral;
    }

    protected override void SubscribeToEventsInternal() => On(InviteButton, Invite);

    void Invite()
    {
        if (InviteButton.Interactable) _invited.OnNext(Id);
        else Field.StartEditing();
    }
}
