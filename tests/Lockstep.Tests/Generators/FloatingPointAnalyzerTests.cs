using Gorvash.Lockstep.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Gorvash.Lockstep.Tests;

public class FloatingPointAnalyzerTests
{
    [Theory]
    [InlineData("public float Field;", true)]
    [InlineData("public System.Double[] Fields;", true)]
    [InlineData("int Parameter(decimal? x) => 0;", true)]
    [InlineData("int Local(int x) { var half = 0.5f; return x; }", true)]
    [InlineData("int Literal(int x) => (int)(x * 0.1);", true)]
    [InlineData("int Hidden(int x) => (int)System.Math.Sqrt(x);", true)]
    [InlineData("int Result(System.TimeSpan x) => (int)x.TotalSeconds;", true)]
    [InlineData("long Whole(long x) => System.Math.Max(x / 2, 1);", false)]
    public async Task Floating_point_is_refused_however_it_is_written(string member, bool isRefused)
    {
        var compilation = CSharpCompilation.Create(
            "Rules", [CSharpSyntaxTree.ParseText($"public class Rule {{ {member} }}")],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new(OutputKind.DynamicallyLinkedLibrary));

        var errors = (await compilation.WithAnalyzers([new FloatingPointAnalyzer()], new AnalyzerOptions([new BannedSymbols()]))
            .GetAllDiagnosticsAsync())
            .Where(diagnostic => diagnostic.Severity == DiagnosticSeverity.Error);

        Assert.Equal(isRefused ? ["LOCKSTEP1"] : [], errors.Select(error => error.Id).Distinct());
    }

    /// <summary>The mark of a project whose results must be the same on every machine.</summary>
    sealed class BannedSymbols : AdditionalText
    {
        public override string Path => "BannedSymbols.txt";

        public override SourceText? GetText(CancellationToken cancellationToken = default) => null;
    }
}
