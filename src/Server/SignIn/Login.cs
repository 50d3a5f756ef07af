namespace Gorvash.Server;

/// <summary>
/// Creates the player of an installation. If the installation already has one, returns the same player. That happens if the reply was lost,
/// or if the game died before it saved the id.
/// </summary>
sealed class Register() : SignInCommand(Wire.Register.Path)
{
    /// <summary>
    /// True, since a power cut could otherwise undo the registration, and the client could never log in with the id that it has.
    /// </summary>
    public override bool WaitsForDisk => true;

    public override int? MostInAMinute => 10;

    protected override Player Identify(Call call, string installation)
    {
        if (call.Players.FindByInstallation(installation) is { } known) return known;

        var player = call.Players.Create(installation, Nicks.ForNewPlayer(call.Players, call.Chance));
        player.Account.Device = call.Parameters.OptionalText(Wire.Register.Device);

        // If the platform account is already linked to another player, it stays theirs. The new player is registered without it.
        if (call.Parameters.OptionalText(Wire.Register.SocialNetworkId) is { Length: > 0 } id)
        {
            var network = call.Parameters.Key(Wire.Register.SocialNetwork);
            new PlatformLinks(call).TryAdd(player, new SocialNetworkData { Id = id, SocialNetwork = network });
        }

        return player;
    }
}

/// <summary>
/// Signs a player in by id. Other players can see the id, so it is valid only together with the installation that registered it.
/// </summary>
sealed class Login() : SignInCommand(Wire.Login.Path)
{
    protected override Player Identify(Call call, string installation) =>
        call.Players.FindByInstallation(installation) is { } player && player.Id == call.Parameters.Text(Wire.Login.UserId)
            ? player
            : throw new Refusal(ErrorCodes.UnableToLoadUser, "this installation has no player with that id");
}

/// <summary>Returns the game data. For a client that could not download the document.</summary>
sealed class RefreshGameData() : PlayerCommand(Wire.RefreshGameData.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply[Wire.RefreshGameData.GameData] = call.Content.Written;
}
