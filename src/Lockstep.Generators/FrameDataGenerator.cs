/*
 * Writes the generated part of each marked struct as source text. The attribute's first number
 * seeds the hash, and `Write` joins one partial declaration for each concern. `Release` and `Each`
 * call each other to walk nested collections; an empty result means that there is nothing to free,
 * and then the freeing members are left out.
 */
using Microsoft.CodeAnalysis;

namespace Gorvash.Lockstep.Generators;

/// <summary>
/// Generates, for every struct marked `[FrameData]`, a layout without padding, a hash, and the code that
/// allocates and frees its collections.
/// </summary>
[Generator]
public sealed class FrameDataGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.Output(context.SyntaxProvider.ForAttributeWithMetadataName(
            Emit.Lockstep + ".FrameDataAttribute",
            (_, _) => true,
            (found, _) => Write((INamedTypeSymbol)found.TargetSymbol, found.Attributes[0].FirstNumber())));

    static (string, string) Write(INamedTypeSymbol type, int seed)
    {
        // Sorting by ordinal name keeps the order of hashing, allocating and freeing independent
        // of the order of declaration and of the machine's culture.
        var fields = type.Fields().OrderBy(field => field.Name, StringComparer.Ordinal).ToList();
        var isComponent = type.AllInterfaces.Any(marker => marker.Name is "IComponent" or "ISingleton");
        var allocations = string.Concat(fields.Where(f => f.Attribute("AllocatedOnAdd") != null)
            .Select(f => $" frame.Ensure(ref {f.Name});"));
        var releases = string.Concat(fields.Select(field => Release(field.Name, field.Type)));

        var parts = new List<string>
        {
            "[System.Runtime.InteropServices.StructLayout(System.Runtime.InteropServices.LayoutKind.Sequential, Pack = 1)]",
            Part(type, "", Hashing.Method(seed, fields.Select(field => (field.Name, field.Type)))),
        };
        // Structs that aren't components get this method too, because a struct that contains them
        // calls it from its own.
        if (releases != "")
            parts.Add(Part(type, "", $"public void FreeCollections(Frame frame) {{{releases} }}"));
        if (isComponent && allocations != "")
            parts.Add(Part(type, " : IOnAdded", $"public void OnAdded(Frame frame, EntityRef entity) {{{allocations} }}"));
        if (isComponent && releases != "")
            parts.Add(Part(type, " : IOnRemoved", "public void OnRemoved(Frame frame, EntityRef entity) => FreeCollections(frame);"));

        return Emit.File(type, string.Join("\n", parts));
    }

    static string Part(INamedTypeSymbol type, string bases, string member) => $"{type.Partial()}{bases}\n{{\n    {member}\n}}\n";

    /// <summary>Returns the statements that free all collections within a value, innermost first. Empty if there are none.</summary>
    static string Release(string value, ITypeSymbol type)
    {
        // Items go before the list, since the loop reaches them through it. For a list `a` of
        // lists of numbers this gives a loop with `frame.Free(ref item);`, then `frame.Free(ref
        // a);`.
        if (type is INamedTypeSymbol { Name: "FrameList" } list)
            return Each($"ref var item in frame.Resolve({value})", "item", list.TypeArguments[0]) + $" frame.Free(ref {value});";
        if (type is INamedTypeSymbol { Name: "FrameDictionary" } dictionary)
            return Each($"var entry in frame.Resolve({value})", "entry.Value", dictionary.TypeArguments[1]) + $" frame.Free(ref {value});";
        // An inline array lies within the struct itself, so just its elements may need freeing.
        if (type.AsInlineArray() is var (element, _))
            return Each($"ref var item in {value}", "item", element);

        // The same test on the fields decides whether the nested struct gets a `FreeCollections`,
        // so the call is written only where that method exists.
        var holdsCollections = type.Attribute("FrameData") != null && type.Fields().Any(field => Release(field.Name, field.Type) != "");
        return holdsCollections ? $" {value}.FreeCollections(frame);" : "";
    }

    /// <summary>
    /// Leaves out the loop when the items hold no collections.
    /// </summary>
    static string Each(string loop, string item, ITypeSymbol type) =>
        Release(item, type) is { Length: > 0 } release ? $" foreach ({loop}) {{{release} }}" : "";
}
