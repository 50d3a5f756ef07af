using Gorvash.Client;
using R3;

namespace Gorvash.Menus;

/// <summary>Marks a screen that shows invitations and lets the player answer them, so that no other message about them is needed.</summary>
interface IShowsInvitation;

/// <summary>A friend's invitation, as a part of another screen. It is visible while an invitation waits for an answer.</summary>
sealed class PartyInvitationWidget : BaseWidget
{
    static readonly Place Answer = Place.Item(172, 96);

    [Inject] readonly Texts _texts = null!;
    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Label Message = null!;
    [Assigned] internal GorvashButton AcceptButton = null!, RejectButton = null!;

    string? _inviter;

    /// <summary>Emits the unique name of the friend whose invitation is accepted.</summary>
    public Subject<string> Accepted { get; } = new();

    public Subject<string> Rejected { get; } = new();

    /// <summary>Builds the widget, whose place must be 704 wide and 152 high.</summary>
    public static Node Layout(Place place)
    {
        var invitation = new PartyInvitationWidget();
        return Panels.Plate("Invitation", Theme.Berry, place).With(invitation, new Arrival(up: -80, scale: .8f)).Holding(
            Labels.PlayerName(Theme.Number, Place.At(28, 22, 260, 48), Align.Left).As(out invitation.Name),
            Labels.Sentence("Message", Place.At(28, 70, 260, 56), Align.Left).As(out invitation.Message),
            Panels.Row("Answers", Place.TopRight(Place.Hug, 96).Inset(24, 24)).Holding(
                    Buttons.Text("NotNow", "UI_PARTY_REJECT", Theme.Violet, Answer, style: Theme.Number).As(out invitation.RejectButton),
                    Buttons.Text("JoinParty", "UI_PARTY_JOIN", Theme.Mint, Answer, style: Theme.Number).As(out invitation.AcceptButton)))
            .Inactive();
    }

    public void SetData(FriendUIModel? inviter)
    {
        if (inviter is not null && inviter.FriendID != _inviter) _sounds.PlaySound(eUISound.NotificationAlert);
        _inviter = inviter?.FriendID;
        Node.Active = inviter is not null;
        if (inviter is null) return;

        Name.SetGradient(inviter.FriendName, inviter.HasSeasonPass);
        Message.Text = _texts.Get(inviter.State == eFriendState.PLAYING ? "UI_PARTY_INVITES_PLAYING" : "UI_PARTY_INVITES");
    }

    protected override void SubscribeToEventsInternal()
    {
        On(AcceptButton, () => Accepted.OnNext(_inviter!));
        On(RejectButton, () => Rejected.OnNext(_inviter!));
    }
}
