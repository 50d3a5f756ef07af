using Gorvash.Client;
using Gorvash.Menus;

namespace Gorvash.Robot;

/// <summary>
/// A tutorial is due, but the player is in a party with a friend. The tutorial must wait until the player is alone again.
/// </summary>
sealed class LessonsWaitJourney() : Journey("lessons-wait")
{
    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var (friend, learner) = (players[0], players[1]);
        await Unlearn(learner, eTutorial.TUTORIAL_ESENCE, eTutorial.TUTORIAL_HERO_ROAD);
        players.BecomeFriends();

        await friend.Press("Slot1/Invite");
        await friend.Press("InviteFriend");
        await learner.Press("Accept");
        await friend.Press("MatchControl/Ready");

        await learner.Press("Shop");
        await learner.GoToLobby();
        await learner.Wait(3);
        var hasNoLesson = learner.User.CurrentTutorialId is null && learner.CanPress("MatchControl/Ready");
        learner.Expect(hasNoLesson, "no lesson while the friend waits");

        // A player who is ready must not stay so when the friend leaves the party.
        await friend.Press("NotReady");
        await learner.Press("MatchControl/Ready");
        await friend.Press("LeaveParty");
        await learner.Press("LeaveParty");
        await learner.Until(() => learner.CanPress("Play"), "Play");
        await learner.Press("Settings");
        await learner.Back();
        await learner.Until(() => learner.User.CurrentTutorialId == nameof(eTutorial.TUTORIAL_ESENCE), "the lesson");
    }

    static Task Unlearn(Player player, params eTutorial[] tutorials) => player.ComeBackWith((_, account) =>
    {
        foreach (var tutorial in tutorials) account.Data.Progress.Remove($"{tutorial}");
    });
}
