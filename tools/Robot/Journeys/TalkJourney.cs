/*
 * Drives three players through one party's chat and checks what their screens show. `Walk` uses
 * `Invite` to bring the listener in first, and the latecomer only after the first messages, so
 * that it can check what a new member sees of them. Each `Say` types into the speaker's chat,
 * which must be open at that moment.
 */
namespace Gorvash.Robot;

/// <summary>
/// Chat messages must reach all members of a party on any screen, even if the sender's clock is wrong. A player who joins later must not
/// get earlier messages, and messages that were read must stay so.
/// </summary>
sealed class TalkJourney() : Journey("talk")
{
    public override int Clients => 3;

    public override async Task Walk(Player[] players)
    {
        var (speaker, listener, latecomer) = (players[0], players[1], players[2]);
        players.BecomeFriends();
        await Invite(speaker, listener);
        speaker.Machine.ClockBehind = TimeSpan.FromHours(1);
        await speaker.Press("Chat");
        await listener.Press("Shop");
        await listener.WaitFor("ShopMenu");

        // Contains a tag and a placeholder, because the chat must show both as typed instead of
        // styling the text or filling in a value.
        await Say("<b>Bring {0} snacks");
        await listener.See(": <b>Bring {0} snacks");
        await listener.GoToLobby();
        await listener.Until(() => !listener.Machine.Shows("Bring"), "the line to go");

        await Say("In a moment");
        await listener.See("In a moment");
        await Say(string.Join(' ', Enumerable.Repeat("quack", 20)));
        await listener.See("quack quack");
        listener.Expect(!listener.Machine.Shows("In a moment"), "one bubble for one speaker");

        await speaker.GoToLobby();
        await speaker.Wait(10);
        await Invite(speaker, latecomer);
        await latecomer.Wait(1);
        latecomer.Expect(!latecomer.Machine.Shows("quack"), "old words to be over");
        latecomer.Expect(!latecomer.CanPress("PartySlots/Invite"), "the leader alone to invite");

        await listener.Press("Chat");
        await listener.See("In a moment");
        await listener.GoToLobby();
        await listener.KillAndRestart();
        await listener.Until(() => listener.CanPress("LeaveParty"), "the party after a restart", 30);
        // Gives a late mark time to appear, since its absence right after the restart would prove
        // little.
        await listener.Wait(3);
        listener.Expect(!HasUnread(), "nothing to be read twice");

        await speaker.Press("Chat");
        await Say("Still there?");
        // Also shows that `HasUnread` can find a mark, so its earlier result meant something.
        await listener.Until(HasUnread, "a mark on the chat");

        bool HasUnread() => listener.Machine.Texts.Exists(text => text.Label.Node.Path.Contains("Chat/Count"));

        async Task Say(string words)
        {
            await speaker.Fill("ChatField", words);
            await speaker.Press("Send");
        }
    }

    /// <summary>
    /// Both must be friends already. The host leaves the invitation screen only when the guest is
    /// in the party.
    /// </summary>
    static async Task Invite(Player host, Player guest)
    {
        await host.Press("PartySlots/Invite");
        await host.Press($"{guest.User.Nick.Value}/InviteFriend");
        await guest.Press("Accept");
        await guest.Until(() => guest.CanPress("LeaveParty"), "a place in the party");
        await host.GoToLobby();
    }
}
