namespace Gorvash.Menus;

/// A tutorial that, once it is due, waits for the player to stand in the bare lobby.
abstract class LobbyTutorial(eTutorial tutorial, TutorialMomentService moment) : TutorialController(tutorial)
{
    public abstract bool IsDue { get; }

    public override bool ShouldStart => IsDue && moment.IsFreeInLobby;

    protected TutorialMomentService Moment => moment;
}
