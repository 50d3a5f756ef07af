namespace Gorvash.Server;

/// <summary>
/// Creates the player of an installation. If the installation already has one, returns the same player. That happens if the reply was lost,
/// or if the game died before it saved the id.
/// </summary>
sealed class Register() : SignInCommand(Wire.Register.Path)
{
    /// <summary>A client that holds an id which the server has forgotten could never log in again.</summary>
    public override bool WaitsForDisk => true;

    public override int? MostInAMinute => 10;

    protected override Player Identify(Call call, string installation)
    {
        if (call.Players.FindByInstallation(installation) is { } known) return known;

        var player = call.Players.Create(installation, Nicks.ForNewPlayer(call.Players, call.Chance));
        player.Account.Device = call.Parameters.OptionalText(Wire.Register.Device);

        // A platform account that is another player's stays theirs, and is no reason to turn this one away.
        if (call.Parameters.OptionalText(Wire.Register.SocialNetworkId) is { Length: > 0 } id)
        {
            var network = call.Parameters.Key(Wire.Register.SocialNetwork);
            new PlatformLinks(call).TryAdd(player, new SocialNetworkData { Id = id, SocialNetwork = network });
        }

        return player;
    }
}

/// <summary>Other players can see an id, so it only counts together with the installation that registered it.</summary>
sealed class Login() : SignInCommand(Wire.Login.Path)
{
    protected override Player Identify(Call call, string installation) =>
        call.Players.FindByInstallation(installation) is { } player && player.Id == call.Parameters.Text(Wire.Login.UserId)
            ? player
            : throw new Refusal(ErrorCodes.UnableToLoadUser, "this installation has no player with that id");
}

/// <summary>For a client that could not download the document.</summary>
sealed class RefreshGameData() : PlayerCommand(Wire.RefreshGameData.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply[Wire.RefreshGameData.GameData] = call.Content.Written;
}
