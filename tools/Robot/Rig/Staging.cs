using Gorvash.Client;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Robot;

/// <summary>How the game and the server of a journey differ from the shipped ones.</summary>
sealed record Staging
{
    /// <summary>Whether the template shell and its server run instead of the game.</summary>
    public bool IsShell { get; init; }

    /// <summary>Changes the game that each machine starts.</summary>
    public Func<ClientSetup, ClientSetup> Adapt { get; init; } = setup => setup;

    /// <summary>JSON that is merged into the game data of the content folder.</summary>
    public string? ExtraGameData { get; init; }

    public GameDataDocument? Document()
    {
        if (ExtraGameData is null) return null;

        var game = GameDataDocument.Assemble().GameData;
        game.Merge(JObject.Parse(ExtraGameData));
        return new(game);
    }
}
