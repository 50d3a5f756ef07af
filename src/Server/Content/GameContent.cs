namespace Gorvash.Server;

/// The game data that this server hands out and plays by. It never changes while the server runs.
sealed class GameContent
{
    GameContent(GameDataDocument document)
    {
        Document = document;
        Model = GorvashGameStaticModel.From(document);
        Prices.InitWithArray(Model.resources.Values);
    }

    public GameDataDocument Document { get; }

    public GorvashGameStaticModel Model { get; }

    /// Only for its definitions and prices: the amounts in it are nobody's.
    public ResourcesWarehouse Prices { get; } = new();

    public static GameContent Load(GameDataDocument? document) => new(document ?? GameDataDocument.Assemble());
}
