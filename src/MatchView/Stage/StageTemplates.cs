using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// Stages by id, each built on the map of its name. Any other id gets the default one.
sealed class StageTemplates : Catalogue<Node>
{
    public const string DefaultId = "Courtyard";

    static readonly Lazy<AssetDatabase> Assets = new(() => SimContent.Load());

    /// One of each for the whole run, so that a second match finds its meshes ready.
    static readonly Dictionary<string, Lazy<Stage>> Stages = new([
        Entry(DefaultId, layout => new Courtyard(layout)),
        Entry("Kilnyard", layout => new Kilnyard(layout)),
        Entry("Moonpond", layout => new Moonpond(layout)),
        Entry(SimContent.TutorialStage, layout => new Courtyard(layout)),
    ]);

    public StageTemplates() : base("stage", () => Stages[DefaultId].Value.Create())
    {
        foreach (var (id, stage) in Stages) Add(id, () => stage.Value.Create());
    }

    /// The others are built when they are first played on; a newcomer won't see them for days.
    internal static void Prepare() => _ = Stages[DefaultId].Value;

    static KeyValuePair<string, Lazy<Stage>> Entry(string id, Func<StageLayout, Scenery> scenery) =>
        new(id, new(() => new Stage(scenery(new StageLayout(MapOf(id))))));

    static Map MapOf(string id) =>
        Assets.Value.Find<Map>($"Maps/{id}") ?? throw new GameDataException($"The map of {id} is missing from content/sim/maps.");
}
