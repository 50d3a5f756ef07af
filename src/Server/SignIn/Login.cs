namespace Gorvash.Server;

/// Other players can see an id, so it only counts together with the installation that registered it.
sealed class Login() : SignInCommand(Wire.Login.Path)
{
    protected override Player Identify(Call call, string installation) =>
        call.Players.FindByInstallation(installation) is { } player && player.Id == call.Parameters.Text(Wire.Login.UserId)
            ? player
            : throw new Refusal(ErrorCodes.UnableToLoadUser, "this installation has no player with that id");
}
