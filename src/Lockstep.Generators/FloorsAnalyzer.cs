using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Gorvash.Lockstep.Generators;

/// Keeps the arrows between a project's folders going one way. Its `Floors.txt` lists them, the lowest first, and none may know one
/// that comes after it. A file in no listed folder stands on top of all.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FloorsAnalyzer : DiagnosticAnalyzer
{
    const string ListName = "Floors.txt";

    static readonly DiagnosticDescriptor Rule = new(
        "FLOORS1", "A folder knows only those below it", "{0} lies below {1} and can't know it: see Floors.txt",
        "Structure", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(compilation =>
        {
            var list = compilation.Options.AdditionalFiles.FirstOrDefault(file => Path.GetFileName(file.Path) == ListName);
            if (list?.GetText(compilation.CancellationToken) is not { } text) return;

            var floors = new Floors(Path.GetDirectoryName(list.Path)!, text.Lines.Select(line => line.ToString()));
            compilation.RegisterSemanticModelAction(file => Check(file, floors));
        });
    }

    static void Check(SemanticModelAnalysisContext file, Floors floors)
    {
        var path = file.SemanticModel.SyntaxTree.FilePath;
        if (!floors.Holds(path) || floors.Of(path) == floors.Top) return;

        foreach (var name in file.SemanticModel.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
        {
            if (DeclaredBy(file.SemanticModel.GetSymbolInfo(name).Symbol) is not { } type) continue;

            // A class in several files stands on the lowest of them.
            var places = type.DeclaringSyntaxReferences.Select(part => part.SyntaxTree.FilePath).Where(floors.Holds);
            if (places.OrderBy(floors.Of).FirstOrDefault() is not { } place || floors.Of(place) <= floors.Of(path)) continue;

            var what = $"{type.Name} in {floors.FolderOf(place)}";
            file.ReportDiagnostic(Diagnostic.Create(Rule, name.GetLocation(), floors.FolderOf(path), what));
        }
    }

    /// A member betrays its type even where that isn't named.
    static INamedTypeSymbol? DeclaredBy(ISymbol? symbol) => symbol switch
    {
        INamedTypeSymbol type => type.OriginalDefinition,
        IMethodSymbol or IFieldSymbol or IPropertySymbol or IEventSymbol => symbol.ContainingType?.OriginalDefinition,
        _ => null,
    };

    /// A line names the folders of one floor, which may know each other, and says after a colon what they hold.
    sealed class Floors
    {
        readonly string _root;
        readonly List<(string Folder, int Floor)> _folders = new();

        public Floors(string root, IEnumerable<string> lines)
        {
            _root = root;
            foreach (var line in lines.Where(line => line.Trim() != "" && line[0] != '#'))
            {
                var folders = line.Split(':')[0].Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries);
                _folders.AddRange(folders.Select(folder => (folder + "/", Top)));
                Top++;
            }
        }

        /// Of the files in no folder that is listed.
        public int Top { get; private set; }

        public bool Holds(string path) => path.StartsWith(_root, StringComparison.Ordinal);

        public int Of(string path) => Find(path).Floor;

        public string FolderOf(string path) => Find(path).Folder.TrimEnd('/');

        /// The innermost counts.
        (string Folder, int Floor) Find(string path)
        {
            var inside = path.Substring(_root.Length + 1).Replace('\\', '/');
            return _folders.Where(place => inside.StartsWith(place.Folder, StringComparison.Ordinal))
                .OrderByDescending(place => place.Folder.Length)
                .DefaultIfEmpty(("the project's own folder", Top))
                .First();
        }
    }
}
