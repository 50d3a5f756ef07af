using System.Reflection;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.CheckData;

partial class LookChecker
{
    /// <summary>The projects whose code refers to assets by their paths.</summary>
    static readonly Assembly[] Projects = [typeof(MatchRules).Assembly, typeof(SimContent).Assembly, typeof(StageTemplates).Assembly];

    /// <summary>Checks the assets that the code finds by a fixed path: those in a static `AssetRef`, and the map of each scenery.</summary>
    void CheckAssets()
    {
        var references =
            from project in Projects
            from type in project.GetTypes()
            where !type.ContainsGenericParameters
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            where field.FieldType.IsAssignableTo(typeof(IAssetRef))
            select (Kind: field.FieldType.GetGenericArguments()[0], Path: AssetId.Format(((IAssetRef)field.GetValue(null)!).Id));
        var maps = new StageTemplates().Names.Select(stage => (Kind: typeof(Map), Path: SimContent.MapPathOf(stage)));

        foreach (var (kind, path) in references.Union(maps))
        {
            var known = _assets.All.Where(kind.IsInstanceOfType).Select(asset => asset.Path).ToList();
            NeedInCode(SimContent.Folder, known, path, $"The {kind.Name} is missing.");
        }
    }

    /// <summary>Checks the views that prototypes name. In place of one that doesn't exist, a match shows another or nothing.</summary>
    void CheckViews()
    {
        string[] techniques = [.. HeroAttacks.TechniqueIds];
        (string Component, string[] Views)[] kinds =
        [
            // Foes without a toy are already reported.
            (nameof(Enemy), [.. FoeToy.All.Select(toy => toy.Name).Union(_game.enemies.Keys)]),
            (nameof(Booster), [.. BoosterToy.All.Select(toy => toy.Name)]),
            (nameof(DoorCollider), [.. DoorLook.All.Select(look => look.Name)]),
            (nameof(AutoTechnique), techniques),
            (nameof(DefinitiveTechnique), techniques),
        ];

        // An entity of a map gets its view from its base, but can become a door only in the map.
        var entities = _assets.All.OfType<EntityPrototype>().Concat(_assets.All.OfType<Map>().SelectMany(map => map.Entities));
        var shown = (
            from entity in entities
            let lineage = entity.Lineage(_assets)
            let prototype = lineage.LastOrDefault(prototype => prototype.View is not null)
            where prototype is not null
            from kind in kinds
            where lineage.Any(layer => layer.Components.ContainsKey(kind.Component))
            select (Prototype: prototype, View: prototype.View!, Known: kind.Views)).DistinctBy(found => found.Prototype).ToList();

        foreach (var (prototype, view, known) in shown.Where(found => !found.Known.Contains(found.View)))
        {
            var file = HomeOf(SimContent.Folder, $"\"Path\": \"{prototype.Path}\"");
            var hint = Spelling.Hint(view, known.Except(shown.Select(other => other.View)));
            Report(file, prototype.Path, $"Nothing shows its View \"{view}\".{hint}");
        }
    }
}
