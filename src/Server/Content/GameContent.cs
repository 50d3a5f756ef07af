using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// <summary>The game data that this server hands out and plays by. It never changes while the server runs.</summary>
sealed class GameContent
{
    GameContent(GameDataDocument document, string bundles)
    {
        Bundles = new BundleShelf(Path.Combine(ContentFolder.Root, bundles));
        Document = Bundles.ListIn(document);
        Model = GorvashGameStaticModel.From(Document);
        Prices.InitWithArray(Model.resources.Values);
    }

    public GameDataDocument Document { get; }

    public BundleShelf Bundles { get; }

    /// <summary>The game data as a reply carries it, written out only once.</summary>
    public JRaw Written => field ??= new JRaw(Json.Write(Document.GameData));

    public GorvashGameStaticModel Model { get; }

    /// <summary>Used for its definitions and prices only; its amounts belong to no player.</summary>
    public ResourcesWarehouse Prices { get; } = new();

    public static GameContent Load(GameDataDocument? document, string bundles = "bundles") =>
        new(document ?? GameDataDocument.Assemble(), bundles);
}
