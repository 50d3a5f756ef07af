/*
 * Finds signal interfaces by syntax, resolves their symbols and emits one file for each. `Write`
 * joins the text that `Raiser` makes per method. The raisers are extension methods that call every
 * receiver of the signal in turn.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Gorvash.Lockstep.Generators;

/// <summary>
/// Generates, for every interface that extends `ISignal`, the method that raises the signal: `frame.Signals.OnX(…)`. The
/// framework's own signals are left out, since only the framework raises them.
/// </summary>
[Generator]
public sealed class SignalGenerator : IIncrementalGenerator
{
    /// <summary>
    /// The first filter compares only the text of the base list, so an interface must name
    /// `ISignal` itself, in exactly that spelling.
    /// </summary>
    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.Output(context.SyntaxProvider.CreateSyntaxProvider(
            (node, _) => node is InterfaceDeclarationSyntax { BaseList: { } bases } && bases.Types.Any(t => t.ToString() == "ISignal"),
            (found, token) => (INamedTypeSymbol)found.SemanticModel.GetDeclaredSymbol(found.Node, token)!)
            .Where(signal => signal.ContainingAssembly.Name != Emit.Lockstep)
            .Select((signal, _) => Write(signal)));

    static (string, string) Write(INamedTypeSymbol signal) =>
        Emit.File(signal, string.Join("\n", signal.GetMembers().OfType<IMethodSymbol>().Select(method => Raiser(signal, method))));

    static string Raiser(INamedTypeSymbol signal, IMethodSymbol method)
    {
        // The first parameter is dropped because the raiser fills it with `signals.Frame`:
        // `OnHit(Frame f, int damage)` is raised as `signals.OnHit(damage)`.
        var parameters = method.Parameters.Skip(1).ToList();
        // The class is partial since each method declares it anew. `Emit.Declare` must bring its
        // own leading comma, whereas the one before `Emit.Pass` is added here.
        return $$"""
            public static partial class SignalRaisers
            {
                public static void {{method.Name}}(this Signals signals{{Emit.Declare(parameters)}})
                {
                    foreach (var receiver in signals.To<{{signal.Name}}>())
                        receiver.{{method.Name}}(signals.Frame{{(parameters.Count > 0 ? ", " : "")}}{{Emit.Pass(parameters)}});
                }
            }
            """;
    }
}
