using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// Stages by id. Any other id gets the default one.
public sealed class StageTemplates : Catalogue<Node>
{
    public const string DefaultId = "Courtyard";

    /// One for the whole run, so that a second match finds its meshes and its floor ready.
    static readonly Lazy<Courtyard> Default = new(() => new Courtyard(StageLayout.Of(
        SimContent.Load().Find(SimContent.Arena.Id) as Map
            ?? throw new GameDataException("The arena's map is missing from content/sim/maps."))));

    public StageTemplates() : base("stage", () => Default.Value.Create()) 
    {
        Add(DefaultId, () => Default.Value.Create());
        foreach (var id in new[] { "Kilnyard", "Moonpond" })
            Add(id, () => new Courtyard(StageLayout.Of(SimContent.Load().Find<Map>($"Maps/{id}")!)).Create());
    }

    internal static void Prepare() => _ = Default.Value;
}
