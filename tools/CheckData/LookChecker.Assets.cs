using System.Reflection;
using Gorvash.GameData;
using Gorvash.Lockstep;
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
}
