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
        new(DefaultId, Theme.PrizeMint, layout => new Courtyard(layout), Courtyard.Sounds),
        new("Kilnyard", Theme.PrizeAmber, layout => new Kilnyard(layout), Kilnyard.Sounds),
        new("Moonpond", Theme.PrizeBlue, layout => new Moonpond(layout), Moonpond.Sounds),
        new(SimContent.TutorialStage, Theme.UnlitTone, layout => new Courtyard(layout), Courtyard.Sounds),
    ];

    static readonly Lazy<AssetDatabase> Assets = new(() => SimContent.Load());

    /// <summary>Keeps each stage once it is built, so that a second match finds its meshes ready.</summary>
    readonly Dictionary<string, Lazy<Stage>> _stages;

    public StageTemplates() : this(Entries.ToDictionary(
        entry => entry.Id, entry => new Lazy<Stage>(() => new Stage(entry.Scenery(new StageLayout(MapOf(entry.Id)))))))
    { }

    StageTemplates(Dictionary<string, Lazy<Stage>> stages) : base("stage", () => stages[DefaultId].Value.Create())
    {
        _stages = stages;
        foreach (var id in stages.Keys) Add(id, () => Create(id));
    }

    /// <summary>Returns the colour that represents a stage where the stage itself isn't shown.</summary>
    public static Colour ToneOf(string? id) => Array.Find(Entries, entry => entry.Id == id)?.Tone ?? Theme.UnlitTone;

    /// <summary>Returns the names of a stage's background sounds.</summary>
    public static IReadOnlyList<string> SoundsOf(string id) => Array.Find(Entries, entry => entry.Id == id)?.Sounds ?? [];

    /// <summary>
    /// Starts building the floors of the two stages that new players play on.
    /// They are large, so call this only when a match is likely to start.
    /// The third stage is built when it is first needed, which for a new player is days later.
    /// </summary>
    public void Prepare() => HeavyWork.Run(() =>
    {
        foreach (var id in (string[])[DefaultId, "Kilnyard"]) _stages[id].Value.PrepareFloor();
    });

    Node Create(string id)
    {
        // The other stages' floors were prepared for nothing. They would take more memory than everything else.
        foreach (var (other, stage) in _stages)
            if (other != id && stage.IsValueCreated) stage.Value.ForgetFloor();
        return _stages[id].Value.Create();
    }

    static Map MapOf(string id) =>
        Assets.Value.Find<Map>(SimContent.MapPathOf(id))
        ?? throw new GameDataException($"The map of {id} is missing from content/sim/maps.");

    sealed record Entry(string Id, Colour Tone, Func<StageLayout, Scenery> Scenery, string[] Sounds);
}
