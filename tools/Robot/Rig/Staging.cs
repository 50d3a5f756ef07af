using Gorvash.Client;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Robot;

/// In what a journey's world differs from the game as it ships.
sealed record Staging
{
    /// The template shell and its server, in place of the game.
    public bool IsShell { get; init; }

    /// Changes the game that each machine starts.
    public Func<ClientSetup, ClientSetup> Adapt { get; init; } = setup => setup;

    /// JSON that is merged into the game data of the content folder.
    public string? ExtraGameData { get; init; }

    public GameDataDocument? Document()
    {
        if (ExtraGameData is null) return null;

        var game = GameDataDocument.Assemble().GameData;
        game.Merge(JObject.Parse(ExtraGameData));
        return new(game);
    }
}
