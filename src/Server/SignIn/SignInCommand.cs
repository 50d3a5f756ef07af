namespace Gorvash.Server;

/// What registering and logging in have in common: both end in a new session and everything the player has.
/// The proof of who is asking is "IDFV", a random text that only the installation knows.
abstract class SignInCommand(string path) : OpenCommand(path)
{
    const int ShortestInstallationId = 16;
    const int Day = 24 * 60 * 60;

    protected abstract Player Identify(Call call, string installation);

    public sealed override object Run(Call call)
    {
        var (game, document) = (call.Content.Model, call.Content.Document);
        if (call.Parameters.Number("version") < game.config.Find("config")?.required_version)
            throw new Refusal(ErrorCodes.ClientVersionRequireUpdate, "the game is older than the game data allows");

        var installation = call.Parameters.Text("IDFV");
        if (installation.Length < ShortestInstallationId)
            throw Refusal.BadParameter("IDFV", $"{ShortestInstallationId} characters or more");

        var player = Identify(call, installation);
        player.Account.Country = call.Parameters.OptionalText("country", longest: 8);
        Seeding.Complete(player, game, call.Now);
        var (session, previousSignIn) = new Sessions(call).Open(player, installation);

        return new
        {
            session,
            time_reference = call.Now,
            first_session_of_day = previousSignIn / Day != call.Now / Day,
            gameDataBundle = new { bundleName = document.Name, crc = document.Md5 },
            player = player.Account,
            dynamicData = DynamicData.Of(call, player),
        };
    }
}
