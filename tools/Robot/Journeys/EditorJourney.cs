using Gorvash.Debug;

namespace Gorvash.Robot;

/// <summary>
/// Walks through the editor's menus, and changes to another account and back. Leaves the editor open, for a monkey that may follow.
/// </summary>
sealed class EditorJourney() : SoloJourney("editor")
{
    public override bool HasDebugTools => true;

    public override Staging Staging => new() { Adapt = DebugTools.Adapt };

    protected override async Task Walk(Player player)
    {
        await player.Hit(Key.F1);
        await player.Press("TestUI");
        await player.Press("TestUI2");
        await player.Press("Back");
        await player.See("FirstController");

        await player.Press("CoreServer");
        await player.Press("Echo");
        await player.See("echo success");

        await player.Press("Cheats");
        await player.Press("TokenEntitiesHacks");
        await player.Press("LevelUp");
        await player.See("Level up token entity TOKEN_DIZ");

        await player.Press("AtlasBundleTester");
        await player.Press("Start");
        await player.Wait(6);
        await player.Hit(Key.D2);
        await player.See("currency_coin was from no open bundle");

        await ChangeAccounts(player);
    }

    static async Task ChangeAccounts(Player player)
    {
        var (id, money) = (player.User.Id, player.User.Resources["money"].Value);

        await player.Press("Player");
        await player.Press("Register");
        await player.Until(() => player.User.Id != id && player.Machine.IsSignedIn, "a new account");
        await player.Wait(3);
        await player.Press("Skip the tutorials");
        await player.WaitFor(Screens.Lobby);

        await player.Fill("LocalUserId/Field", "nobody");
        await player.Press("Relogin");
        await player.See("no key to the account");

        await player.Fill("LocalUserId/Field", id);
        await player.Press("Relogin");
        await player.See($"ID: {id}");
        await player.Press("Resources");
        await player.See($"money {money}");
        await player.WaitFor(Screens.Lobby);
    }
}
