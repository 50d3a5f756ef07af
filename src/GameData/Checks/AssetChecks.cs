using System.Collections;
using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>Checks one static asset: that its prototypes compile, and that its references lead to assets of the right class.</summary>
internal sealed class AssetChecks(CheckedContent content, FrameContext context, Asset asset)
{
    static readonly Dictionary<string, Type> Components = new[] { typeof(IComponent).Assembly, typeof(MatchRules).Assembly }
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsValueType && type.IsAssignableTo(typeof(IComponent)))
        .ToDictionary(type => type.Name);

    public static void Run(CheckedContent content)
    {
        // The context logs what is wrong with its prototypes when it is created. That is silenced, since the checks
        // below report the same with the name of the file.
        using var silence = Log.Capture((_, _) => { });
        var context = new FrameContext(new MatchRules(new RuntimeConfig()), Input.MAX_COUNT, content.Assets);
        foreach (var asset in content.Assets.All) new AssetChecks(content, context, asset).Walk(asset, "");
    }

    void Walk(object? value, string place)
    {
        switch (value)
        {
            case IAssetRef reference:
                CheckReference(reference.Id, reference.GetType(), place);
                break;
            case EntityPrototype prototype:
                CheckPrototype(prototype, place);
                break;
            case StaticCollider collider when context.Rules.Layers.Problem(collider.Layer) is { } problem:
                content.Report(asset, Within(place, nameof(collider.Layer)), problem);
                break;
            case NavMeshRegion region when asset is Map map:
                foreach (var gate in region.Gates.Except(map.StaticColliders.Select(collider => collider.Name)))
                    content.Report(asset, Within(place, nameof(region.Gates)), $"The map has no static collider \"{gate}\".");
                break;
            case IList list:
                for (var i = 0; i < list.Count; i++) Walk(list[i], $"{place}[{i}]");
                break;
            case not (null or string or ValueType):
                foreach (var field in value.GetType().GetFields().Where(field => !field.IsStatic))
                    Walk(field.GetValue(value), Within(place, field.Name));
                break;
        }
    }

    void CheckPrototype(EntityPrototype prototype, string place)
    {
        // Mistakes in the base are reported there.
        var inherited = (content.Assets.Find(prototype.Base.Id) as EntityPrototype)?.Problems(context) ?? [];
        foreach (var problem in prototype.Problems(context, asset is Map map ? map.Entities.Length : 1).Except(inherited))
        {
            var keyAndMessage = problem.Split(": ", 2);
            content.Report(asset, Within(place, keyAndMessage[0]), keyAndMessage[^1]);
        }

        foreach (var (name, fields) in prototype.Components)
            if (Components.TryGetValue(name, out var type)) WalkAuthored(fields, type, Within(place, name));
    }

    /// <summary>Components stay JSON until they are compiled, so their references are found by the types of their fields.</summary>
    void WalkAuthored(JToken? token, Type type, string place)
    {
        if (type.IsAssignableTo(typeof(IAssetRef)) && token is JValue { Value: string path })
        {
            CheckReference(AssetId.Parse(path), type, place);
        }
        else if (type.GetGenericArguments() is [.., var element] && token is JContainer collection)
        {
            foreach (var entry in collection) WalkAuthored((entry as JProperty)?.Value ?? entry, element, place);
        }
        else if (token is JObject fields)
        {
            foreach (var (name, value) in fields)
                if (type.GetField(name) is { } field) WalkAuthored(value, field.FieldType, Within(place, name));
        }
    }

    void CheckReference(long id, Type reference, string place)
    {
        // The dynamic assets are known only in a match.
        if (id == 0 || AssetId.IsDynamic(id)) return;

        var path = AssetId.Format(id);
        var expected = reference.GetGenericArguments()[0];
        var found = content.Assets.Find(id);
        if (found is null)
            content.Report(asset, place,
                $"There is no asset \"{path}\".{Spelling.Hint(path, content.Assets.All.Select(other => other.Path))}");
        else if (!expected.IsInstanceOfType(found))
            content.Report(asset, place, $"It must name a {expected.Name}, not the {found}.");
    }

    static string Within(string place, string name) => place == "" ? name : $"{place}.{name}";
}
