using Microsoft.CodeAnalysis;

namespace Gorvash.Lockstep.Generators;

/// <summary>
/// Generates, for every record marked `[Event]`, its id, its hash and the method that raises it: `frame.Events.X(…)` for `EventX`.
/// </summary>
[Generator]
public sealed class EventGenerator : IIncrementalGenerator
{
    const string Prefix = "Event";
    const int FirstSeed = 37;

    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.Output(context.SyntaxProvider.ForAttributeWithMetadataName(
            Emit.Lockstep + ".EventAttribute", (_, _) => true,
            (found, _) => Write((INamedTypeSymbol)found.TargetSymbol, found.Attributes[0])));

    static (string, string) Write(INamedTypeSymbol type, AttributeData attribute)
    {
        var id = attribute.FirstNumber();
        var synced = attribute.NamedArguments.Any(argument => argument is { Key: "Synced", Value.Value: true });
        var fields = type.InstanceConstructors.OrderByDescending(constructor => constructor.Parameters.Length).First().Parameters;

        return Emit.File(type, $$"""
            {{type.Partial()}} : IEvent
            {
                static int IEvent.Id => {{id}};
                static bool IEvent.Synced => {{(synced ? "true" : "false")}};
                {{Hashing.Method(SeedOf(id), fields.Select(field => ("@" + field.Name, field.Type)))}}
            }

            public static partial class EventRaisers
            {
                public static void {{type.Name.Substring(Prefix.Length)}}(this FrameEvents events{{Emit.Declare(fields)}}) =>
                    events.Raise(new {{type.Name}}({{Emit.Pass(fields)}}));
            }
            """);
    }

    /// <summary>
    /// Returns a different prime for each event id, so that events of different types get different hashes
    /// even if their fields are equal.
    /// </summary>
    static int SeedOf(int id) =>
        Enumerable.Range(FirstSeed, int.MaxValue - FirstSeed).Where(n => Enumerable.Range(2, n - 2).All(d => n % d != 0)).ElementAt(id);
}
