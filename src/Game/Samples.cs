using System.Reflection;
using Gorvash.Engine;

namespace Gorvash.Game;

/// The scenes that --scene can open: every ISample that can be made without arguments.
static class Samples
{
    static readonly string[] Projects = ["Gorvash.Look", "Gorvash.MatchView", "Gorvash.Menus", "Gorvash.Workshop"];

    public static IEnumerable<ISample> All =>
        from project in Projects
        from type in Assembly.Load(project).GetTypes()
        where type.IsAssignableTo(typeof(ISample)) && !type.IsAbstract && type.GetConstructor([]) is not null
        let sample = (ISample)Activator.CreateInstance(type)!
        orderby sample.Name
        select sample;

    public static string Names => string.Join(", ", All.Select(sample => sample.Name).Concat(Demos.Names).Order());

    public static ISample Named(string name) =>
        All.FirstOrDefault(sample => sample.Name == name) ?? throw new FormatException($"There is no scene '{name}'. There are: {Names}.");
}
