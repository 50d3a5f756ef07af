namespace Gorvash.Server;

/// For a client that could not download the document.
sealed class RefreshGameData() : PlayerCommand(Wire.RefreshGameData.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply[Wire.RefreshGameData.GameData] = call.Content.Written;
}
