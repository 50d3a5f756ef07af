namespace Gorvash.Server;

/// <summary>
/// What registering and logging in have in common: both end in a new session and everything the player has.
/// The proof of who is asking is "IDFV", a random text that only the installation knows.
/// </summary>
abstract class SignInCommand(string path) : OpenCommand(path)
{
    const int ShortestInstallationId = 16;

    public override bool AsksReferee => true;

    protected abstract Player Identify(Call call, string installation);

    public sealed override void Run(Call call)
    {
        var game = call.Content.Model;
        var document = call.Content.Document;
        if (call.Parameters.Number(Wire.Version) < game.config.Find(ConfigurationStaticModel.Id)?.required_version)
            throw new Refusal(ErrorCodes.ClientVersionRequireUpdate, "the game is older than the game data allows");

        var installation = call.Parameters.Text(Wire.SignIn.Installation);
        if (installation.Length < ShortestInstallationId)
            throw Refusal.BadParameter(Wire.SignIn.Installation, $"{ShortestInstallationId} characters or more");

        var player = call.Caller = Identify(call, installation);
        player.Account.Country = call.Parameters.OptionalText(Wire.SignIn.Country, longest: 8);
        Seeding.Complete(player, game);
        Upkeep.BringUpToDate(call, player);

        // Whoever signs in anew won't report the last match any more.
        Settlement.Pay(call, player);
        var (session, previousSignIn) = new Sessions(call).Open(player, installation);

        var reply = call.Reply;
        reply[Wire.Session] = session;
        reply[Wire.SignIn.TimeReference] = call.Now;
        reply[Wire.SignIn.FirstSessionOfDay] = previousSignIn / Call.SecondsADay != call.Today;
        if (Settlement.TellMissed(call, player) is { } missed) reply[Wire.SignIn.MissedMatch] = missed;
        reply[Wire.SignIn.GameDataBundle] = new GameDataBundle(document.Name, document.Md5);
        reply.IncludeAccount();
        reply.Include([.. player.Data.Names, .. call.Repertoire.SharedTables.Keys]);
    }
}
