namespace Gorvash.Server;

/// For a client that could not download the document.
sealed class RefreshGameData() : PlayerCommand("GameData/Refresh")
{
    public override bool OnlyReads => true;

    public override object Run(Call call, Player player) => new { gameData = call.Content.Document.GameData };
}
