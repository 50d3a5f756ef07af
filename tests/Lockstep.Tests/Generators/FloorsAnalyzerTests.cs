using System.Globalization;
using Gorvash.Lockstep.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Gorvash.Lockstep.Tests;

public class FloorsAnalyzerTests
{
    const string Floors = """
        # Lowest first.
        Cellar: roots
        Hall Kitchen: they share a door
        Hall/Gallery: looks down on both
        """;

    static readonly (string Path, string Text)[] House =
    [
        ("/house/Cellar/Barrel.cs", "public partial struct Barrel { public int Litres; }"),
        ("/house/Hall/Barrel.Rules.cs", "partial struct Barrel { public int Glasses => Litres * 4; }"),
        ("/house/Hall/Guest.cs", "public class Guest { public static int Count; } public interface IBell { void OnRing(); }"),
        ("/house/Hall/Gallery/Portrait.cs", "public class Portrait;"),
        ("/house/Roof.cs", "public class Roof;"),
        ("IBell.g.cs", "public static class Bells { public static void OnRing(this int times) { } }"),
    ];

    [Theory]
    [InlineData("Cellar", "Guest? _guest;", "Cellar lies below Guest in Hall")]
    [InlineData("Cellar", "int Glasses(Barrel barrel) => barrel.Glasses;", "Cellar lies below Barrel.Glasses in Hall")]
    [InlineData("Cellar", "void Ring() => 3.OnRing();", "Cellar lies below Bells.OnRing in Hall")]
    [InlineData("Cellar", "Roof? _roof;", "Cellar lies below Roof in a folder that isn't listed")]
    [InlineData("Kitchen", "Portrait? _aunt;", "Kitchen lies below Portrait in Hall/Gallery")]
    [InlineData("Kitchen", "int Litres(Barrel barrel) => barrel.Litres + Guest.Count;", null)]
    [InlineData("Hall/Gallery", "Guest? _guest;", null)]
    [InlineData("Stable", "Roof? _roof; Portrait? _horse;", null)]
    public async Task A_folder_knows_only_those_below_it(string folder, string member, string? refusal)
    {
        var errors = await ErrorsIn([.. House, ($"/house/{folder}/Looker.cs", $"class Looker {{ {member} }}")]);

        string[] expected = refusal is null ? [] : [refusal + " and can't know it: see Floors.txt"];
        Assert.Equal(expected, errors.Where(error => !error.Contains("no code")));
    }

    /// <summary>Otherwise a renamed folder would lose its place in `Floors.txt` without any message.</summary>
    [Fact]
    public async Task A_listed_folder_has_to_exist() =>
        Assert.Equal(["There is no code in Kitchen: take it out of Floors.txt, or correct its name"], await ErrorsIn(House));

    static async Task<IEnumerable<string>> ErrorsIn((string Path, string Text)[] files)
    {
        var compilation = CSharpCompilation.Create(
            "House", files.Select(file => CSharpSyntaxTree.ParseText("#nullable enable\n" + file.Text, path: AsBuilt(file.Path))),
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new(OutputKind.DynamicallyLinkedLibrary));

        var found = await compilation.WithAnalyzers([new FloorsAnalyzer()], new AnalyzerOptions([new List()])).GetAllDiagnosticsAsync();
        return found.Where(diagnostic => diagnostic.Severity == DiagnosticSeverity.Error)
            .Select(error => error.GetMessage(CultureInfo.InvariantCulture));
    }

    /// <summary>A build names files as its system does: on Windows, with a drive and backslashes.</summary>
    static string AsBuilt(string path) => Path.IsPathRooted(path) ? Path.GetFullPath(path) : path;

    sealed class List : AdditionalText
    {
        public override string Path => AsBuilt("/house/Floors.txt");

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(Floors);
    }
}
