using Autofac;

namespace Gorvash.Engine.Tests.UI;

/// <summary>A content folder with one picture, "disc", which texts show for the tag "gems".</summary>
static class Props
{
    static readonly Lazy<string> Folder = new(() =>
    {
        var root = Path.Combine(AppContext.BaseDirectory, "props");
        Directory.CreateDirectory(Path.Combine(root, "pictures"));
        Directory.CreateDirectory(Path.Combine(root, "texts"));
        File.WriteAllText(Path.Combine(root, "texts", "tags.json"), """{ "gems": { "picture": "disc", "colour": "#00FF00" } }""");
        File.WriteAllText(Path.Combine(root, "pictures", "disc.svg"),
            """<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64"><circle cx="32" cy="32" r="30"/></svg>""");
        return root;
    });

    public static void Install(ContainerBuilder builder) => builder.RegisterModule(new EngineModule(Folder.Value));
}
