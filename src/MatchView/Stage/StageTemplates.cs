using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Stages by id, each built on the map of its name. Any other id gets the default one.
public sealed class StageTemplates : Catalogue<Node>
{
    public const string DefaultId = "Courtyard";

    static readonly Entry[] Entries =
    [
        new(DefaultId, Theme.PrizeMint, layout => new Courtyard(layout)),
        new("Kilnyard", Theme.PrizeAmber, layout => new Kilnyard(layout)),
        new("Moonpond", Theme.PrizeBlue, layout => new Moonpond(layout)),
        new(SimContent.TutorialStage, Theme.UnlitTone, layout => new Courtyard(layout)),
    ];

    static readonly Lazy<AssetDatabase> Assets = new(() => SimContent.Load());

    /// One of each for the whole run, so that a second match finds its meshes ready.
    static readonly Dictionary<string, Lazy<Stage>> Stages = Entries.ToDictionary(
        entry => entry.Id, entry => new Lazy<Stage>(() => new Stage(entry.Scenery(new StageLayout(MapOf(entry.Id))))));

    public StageTemplates() : base("stage", () => Stages[DefaultId].Value.Create())
    {
        foreach (var (id, stage) in Stages) Add(id, () => stage.Value.Create());
    }

    /// What stands for the arena where it is not itself to be seen.
    public static Colour ToneOf(string? id) => Array.Find(Entries, entry => entry.Id == id)?.Tone ?? Theme.UnlitTone;

    /// Those that a newcomer plays on. The third is built when it is first needed, which takes them days.
    internal static void Prepare()
    {
        foreach (var id in (string[])[DefaultId, "Kilnyard"]) _ = Stages[id].Value;
    }

    static Map MapOf(string id) =>
        Assets.Value.Find<Map>($"Maps/{id}") ?? throw new GameDataException($"The map of {id} is missing from content/sim/maps.");

    sealed record Entry(string Id, Colour Tone, Func<StageLayout, Scenery> Scenery);
}
