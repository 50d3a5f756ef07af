using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Gorvash.Lockstep.Generators;

/// <summary>
/// Keeps the dependencies between a project's folders one-way. `Floors.txt` lists the folders, lowest floor first, and no file may
/// use anything that is declared in a folder on a higher floor. Files outside all listed folders are above the highest floor.
///
/// Floors apply to files, not to types, so a partial type can have its data on one floor and its rules on a higher one. Code that
/// was generated for a type, such as the method that raises a signal, belongs to the floor of that type.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FloorsAnalyzer : DiagnosticAnalyzer
{
    const string ListName = "Floors.txt";

    static readonly DiagnosticDescriptor LooksUp = new(
        "FLOORS1", "A folder knows only those below it", "{0} lies below {1} and can't know it: see Floors.txt",
        "Structure", DiagnosticSeverity.Error, isEnabledByDefault: true);

    static readonly DiagnosticDescriptor IsEmpty = new(
        "FLOORS2", "A listed folder holds something", "There is no code in {0}: take it out of Floors.txt, or correct its name",
        "Structure", DiagnosticSeverity.Error, isEnabledByDefault: true, customTags: WellKnownDiagnosticTags.CompilationEnd);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(LooksUp, IsEmpty);

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(compilation =>
        {
            var list = compilation.Options.AdditionalFiles.FirstOrDefault(file => Path.GetFileName(file.Path) == ListName);
            if (list?.GetText(compilation.CancellationToken) is not { } text) return;

            var floors = new Floors(list.Path, text);
            var building = new Building(floors, compilation.Compilation.SyntaxTrees);
            compilation.RegisterSemanticModelAction(file => Check(file, building));
            compilation.RegisterCompilationEndAction(end =>
            {
                foreach (var folder in floors.Folders.Where(folder => !building.HasFilesIn(folder)))
                    end.ReportDiagnostic(Diagnostic.Create(IsEmpty, folder.Location, folder.Name));
            });
        });
    }

    static void Check(SemanticModelAnalysisContext file, Building building)
    {
        var tree = file.SemanticModel.SyntaxTree;
        if (building.FolderOf(tree) is not { } own) return;

        foreach (var name in tree.GetRoot(file.CancellationToken).DescendantNodes().OfType<SimpleNameSyntax>())
        {
            // Looking up a symbol is slow, so names that no higher floor declares are skipped first.
            if (!building.IsDeclaredAbove(own, name.Identifier.ValueText)) continue;
            if (file.SemanticModel.GetSymbolInfo(name, file.CancellationToken).Symbol is not { } symbol) continue;
            if (building.FolderOf(symbol) is not { } other || other.Floor <= own.Floor) continue;

            var what = symbol is INamedTypeSymbol ? symbol.Name : $"{symbol.ContainingType.Name}.{symbol.Name}";
            file.ReportDiagnostic(Diagnostic.Create(LooksUp, name.GetLocation(), own.Name, $"{what} in {other.Name}"));
        }
    }

    /// <summary>A folder that `Floors.txt` lists. Folders on the same floor may use each other.</summary>
    sealed class Folder(string name, int floor, Location location)
    {
        public string Name => name;
        public int Floor => floor;
        public Location Location => location;
    }

    /// <summary>The contents of `Floors.txt`. Each line names the folders of one floor, and after a colon describes them.</summary>
    sealed class Floors
    {
        readonly string _root;
        readonly Folder _top;

        public Floors(string listPath, SourceText text)
        {
            _root = Path.GetDirectoryName(listPath)! + Path.DirectorySeparatorChar;
            var folders = new List<Folder>();
            var floor = 0;
            foreach (var line in text.Lines)
            {
                var names = line.ToString().Split('#', ':')[0].Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries);
                if (names.Length > 0) floor++;

                var location = Location.Create(listPath, line.Span, text.Lines.GetLinePositionSpan(line.Span));
                folders.AddRange(names.Select(name => new Folder(name, floor, location)));
            }

            // Longest names first, so that `Of` finds the innermost of nested folders.
            Folders = folders.OrderByDescending(folder => folder.Name.Length).ToArray();
            _top = new Folder("a folder that isn't listed", floor + 1, Location.None);
        }

        public Folder[] Folders { get; }

        /// <summary>Returns the folder to which a file belongs, or null for a file outside the project.</summary>
        public Folder? Of(string path)
        {
            if (!path.StartsWith(_root, StringComparison.Ordinal)) return null;

            var inside = path.Substring(_root.Length).Replace('\\', '/');
            return Array.Find(Folders, folder => inside.StartsWith(folder.Name + "/", StringComparison.Ordinal)) ?? _top;
        }
    }

    /// <summary>The folders of a project's files, and of the types and members that they declare.</summary>
    sealed class Building
    {
        const string GeneratedEnd = ".g.cs";

        readonly Dictionary<SyntaxTree, Folder> _folders = new();

        /// <summary>Folders by type name. A type that is declared in several files belongs to the lowest of their folders.</summary>
        readonly Dictionary<string, Folder> _types = new();

        readonly Dictionary<string, int> _highest = new();

        public Building(Floors floors, IEnumerable<SyntaxTree> trees)
        {
            var generated = new List<SyntaxTree>();
            foreach (var tree in trees)
            {
                if (floors.Of(tree.FilePath) is { } folder) Add(tree, folder);
                else if (tree.FilePath.EndsWith(GeneratedEnd, StringComparison.Ordinal)) generated.Add(tree);
            }

            foreach (var tree in generated)
            {
                var fileName = Path.GetFileName(tree.FilePath);
                var type = fileName.Substring(0, fileName.Length - GeneratedEnd.Length);
                if (_types.TryGetValue(type, out var folder)) Add(tree, folder);
            }
        }

        public bool HasFilesIn(Folder folder) => _folders.ContainsValue(folder);

        public Folder? FolderOf(SyntaxTree tree) => _folders.TryGetValue(tree, out var folder) ? folder : null;

        /// <summary>
        /// Returns the folder that declares a type or member. Null for symbols of other projects, and for
        /// locals, parameters and the like.
        /// </summary>
        public Folder? FolderOf(ISymbol symbol)
        {
            if (symbol is INamedTypeSymbol) return Lowest(symbol);
            if (symbol is not (IMethodSymbol or IFieldSymbol or IPropertySymbol or IEventSymbol)) return null;

            // Members without a declaration of their own, such as a default constructor, belong to the folder of their type.
            var declared = symbol is IMethodSymbol { ReducedFrom: { } extension } ? extension : symbol.OriginalDefinition;
            return Lowest(declared) ?? (declared.ContainingType is { } type ? Lowest(type) : null);
        }

        public bool IsDeclaredAbove(Folder folder, string name) => _highest.TryGetValue(name, out var floor) && floor > folder.Floor;

        Folder? Lowest(ISymbol symbol) =>
            symbol.DeclaringSyntaxReferences.Select(part => FolderOf(part.SyntaxTree)).OrderBy(folder => folder?.Floor).FirstOrDefault();

        void Add(SyntaxTree tree, Folder folder)
        {
            _folders[tree] = folder;
            foreach (var node in tree.GetRoot().DescendantNodes(node => node is not (BlockSyntax or ArrowExpressionClauseSyntax)))
            {
                var name = node switch
                {
                    BaseTypeDeclarationSyntax type => type.Identifier.ValueText,
                    DelegateDeclarationSyntax type => type.Identifier.ValueText,
                    MethodDeclarationSyntax method => method.Identifier.ValueText,
                    PropertyDeclarationSyntax property => property.Identifier.ValueText,
                    EventDeclarationSyntax member => member.Identifier.ValueText,
                    VariableDeclaratorSyntax field => field.Identifier.ValueText,
                    EnumMemberDeclarationSyntax member => member.Identifier.ValueText,
                    ParameterSyntax { Parent.Parent: RecordDeclarationSyntax } property => property.Identifier.ValueText,
                    _ => null,
                };
                if (name is null) continue;

                Note(name, folder.Floor);
                if (node is not (BaseTypeDeclarationSyntax or DelegateDeclarationSyntax)) continue;

                if (name.EndsWith(nameof(Attribute), StringComparison.Ordinal))
                    Note(name.Substring(0, name.Length - nameof(Attribute).Length), folder.Floor);
                if (!_types.TryGetValue(name, out var known) || folder.Floor < known.Floor) _types[name] = folder;
            }
        }

        void Note(string name, int floor)
        {
            if (!_highest.TryGetValue(name, out var known) || known < floor) _highest[name] = floor;
        }
    }
}
