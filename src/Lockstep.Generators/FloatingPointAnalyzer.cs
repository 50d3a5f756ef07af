using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Gorvash.Lockstep.Generators;

/// <summary>
/// Reports every expression of type `float`, `double` or `decimal` as an error, also where the type is inferred.
/// `BannedSymbols.txt` can't do that: it covers neither declarations nor literals nor built-in operators, and
/// lets `(int)Math.Sqrt(n)` through.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FloatingPointAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Rule = new(
        "LOCKSTEP1", "No floating point in a match", "A match must be the same on every processor, so it can't use {0}: use FP",
        "Determinism", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(compilation =>
        {
            // Only projects with this list must be deterministic. The others use just the `FloorsAnalyzer` of this assembly.
            if (compilation.Options.AdditionalFiles.Any(file => Path.GetFileName(file.Path) == "BannedSymbols.txt"))
                compilation.RegisterSemanticModelAction(Check);
        });
    }

    static void Check(SemanticModelAnalysisContext file)
    {
        // Reports only the outermost floating-point expression, not the parts of it.
        var nodes = file.SemanticModel.SyntaxTree.GetRoot().DescendantNodes(node => FloatingTypeOf(file.SemanticModel, node) is null);
        foreach (var node in nodes)
        {
            if (FloatingTypeOf(file.SemanticModel, node) is { } type)
                file.ReportDiagnostic(Diagnostic.Create(Rule, node.GetLocation(), type));
        }
    }

    static ITypeSymbol? FloatingTypeOf(SemanticModel model, SyntaxNode node)
    {
        if (node is not ExpressionSyntax expression) return null;

        var info = model.GetTypeInfo(expression);
        return IsFloating(info.Type) ? info.Type : IsFloating(info.ConvertedType) ? info.ConvertedType : null;
    }

    static bool IsFloating(ITypeSymbol? type) =>
        type?.SpecialType is SpecialType.System_Single or SpecialType.System_Double or SpecialType.System_Decimal;
}
