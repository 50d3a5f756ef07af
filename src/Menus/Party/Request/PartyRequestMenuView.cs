using Gorvash.Client;

namespace Gorvash.Menus;

sealed class PartyRequestMenuView : GorvashMenuView
{
    static readonly Place Answer = Place.Item(400, 128);

    [Assigned] internal FriendWidget Friend = null!;
    [Assigned] internal Label Message = null!;
    [Assigned] internal GorvashButton AcceptButton = null!, RejectButton = null!;

    public static Node Layout()
    {
        var view = new PartyRequestMenuView { OpenSound = eUISound.NotificationAlert };
        return Frames.Modal(view, Panels.Plate("Panel", Theme.Panel, Place.Centre(1000, 640)).Holding(
            Labels.Plain("UI_PARTY_INVITATION_TITLE", Theme.Title, Place.Top(96).Inset(0, 40)),
            Panels.Plate("Well", Theme.Well, Place.TopCentre(888, 256).Inset(0, 160)).Holding(
                FriendWidget.Layout(Place.TopCentre(840, FriendWidget.Height).Inset(0, 24)).As(out view.Friend),
                Labels.Sentence("Message", Place.BottomCentre(840, 112).Inset(0, 12), style: Theme.Message).As(out view.Message)),
            Panels.Row("Answers", Place.Bottom(128).Inset(0, 56), Theme.GapBetweenGroups).Holding(
                Buttons.Text("Reject", "UI_PARTY_REJECT", Theme.Violet, Answer, style: Theme.Head).As(out view.RejectButton),
                Buttons.Text("Accept", "UI_PARTY_JOIN", Theme.Gold, Answer, style: Theme.Head).As(out view.AcceptButton))));
    }

    public void SetData(FriendUIModel inviter)
    {
        Friend.SetData(inviter with { IsDeep = true });
        var isInMatch = inviter.State == eFriendState.PLAYING;
        Message.Text = Texts.Get(isInMatch ? "UI_PARTY_INVITATION_PLAYING" : "UI_PARTY_INVITATION_MESSAGE", inviter.FriendName);
    }

    /// <summary>Does nothing, because the friend waits for an answer. The player has to accept or decline.</summary>
    public override void OnAndroidBackButtonClicked() { }
}
