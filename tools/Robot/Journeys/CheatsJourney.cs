using Gorvash.Debug;

namespace Gorvash.Robot;

/// <summary>Presses every cheat of the lobby with the values that it comes with. None may throw, or bring an error popup.</summary>
sealed class CheatsJourney() : SoloJourney("cheats")
{
    public override bool HasDebugTools => true;

    public override Staging Staging => new() { Adapt = DebugTools.Adapt };

    protected override async Task Walk(Player player)
    {
        foreach (var section in CheatSection.All.Where(section => !section.NeedsMatch))
        {
            await player.Hit(Key.F2);
            await player.Press(section.Name);
            foreach (var operation in section.Operations)
            {
                await player.Press($"{section.Name}/{operation.Name}");
                await player.Wait(.6f);

                // The next cheat closes the welcome menu by itself.
                if (player.Screen is Screens.Lobby or "WelcomeMenu") continue;

                await player.Hit(Key.F1);
                await player.GoToLobby();
                await player.Hit(Key.F1);
            }

            // The party must be left again, since some screens don't open while the player is in one.
            if (section.Name == nameof(PartyHacks)) await player.Press(nameof(PartyHacks.LeaveParty));
        }
    }
}
