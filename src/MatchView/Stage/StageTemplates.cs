using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Stages by id, each built on the map of its name. Any other id gets the default one.</summary>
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

    /// <summary>One of each, so that a second match finds its meshes ready.</summary>
    readonly Dictionary<string, Lazy<Stage>> _stages;

    public StageTemplates() : this(Entries.ToDictionary(
        entry => entry.Id, entry => new Lazy<Stage>(() => new Stage(entry.Scenery(new StageLayout(MapOf(entry.Id)))))))
    { }

    StageTemplates(Dictionary<string, Lazy<Stage>> stages) : base("stage", () => stages[DefaultId].Value.Create())
    {
        _stages = stages;
        foreach (var id in stages.Keys) Add(id, () => Create(id));
    }

    /// <summary>What stands for the arena where it is not itself to be seen.</summary>
    public static Colour ToneOf(string? id) => Array.Find(Entries, entry => entry.Id == id)?.Tone ?? Theme.UnlitTone;

    /// <summary>
    /// Starts building those that a newcomer plays on. They are large, so this is for when a match is in sight.
    /// The third is built when it is first needed, which takes them days.
    /// </summary>
    public void Prepare() => AsyncTask.Run(() =>
    {
        foreach (var id in (string[])[DefaultId, "Kilnyard"]) _stages[id].Value.PrepareFloor();
    });

    Node Create(string id)
    {
        // Floors that were prepared for nothing would take more memory than all else.
        foreach (var (other, stage) in _stages)
            if (other != id && stage.IsValueCreated) stage.Value.ForgetFloor();
        return _stages[id].Value.Create();
    }

    static Map MapOf(string id) =>
        Assets.Value.Find<Map>($"Maps/{id}") ?? throw new GameDataException($"The map of {id} is missing from content/sim/maps.");

    sealed record Entry(string Id, Colour Tone, Func<StageLayout, Scenery> Scenery);
}
