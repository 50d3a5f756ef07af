using Autofac;
using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// Reads the news, changes settings, and cancels a search for a match. After a restart, the news must still be read and the settings kept.
/// </summary>
sealed class LobbyJourney() : SoloJourney("lobby")
{
    protected override async Task Walk(Player player)
    {
        await player.Press("News");
        await player.See("The lanterns are lit");
        await player.GoToLobby();

        await player.Press("Settings");
        foreach (var toggle in new[] { "Music", "Sound", "MovementLock" }) await player.Press(toggle);
        await player.Press("CopyId");
        await player.Press("Confirm");
        player.Expect(player.Clipboard == player.User.Id, "the player's id on the clipboard");
        await player.Press("Help");
        await player.See("How do I win?");
        await player.Press("Contact");
        await player.See(player.User.Id);
        await player.Press("Confirm");
        await player.GoToLobby();

        await player.Press("Play");
        await player.Press("Cancel");
        await player.WaitFor(Screens.Lobby);

        await player.KillAndRestart();
        await player.Press("Settings");
        await player.WaitFor("SettingsMenu");
        var client = player.Machine.Client;
        player.Expect(client.Resolve<MusicService>().IsMuted && client.Resolve<SoundService>().IsMuted, "the game to be silent still");
        player.Expect(!player.Machine.Client.Resolve<NewsSystem>().HasAnyUnreadNews(), "the news to stay read");
    }
}
