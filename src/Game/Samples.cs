using System.Reflection;
using Gorvash.Debug;
using Gorvash.Engine;

namespace Gorvash.Game;

/// <summary>The scenes that --scene can open: every ISample that can be made without arguments.</summary>
static class Samples
{
    static readonly string[] Projects = ["Gorvash.Look", "Gorvash.MatchView", "Gorvash.Menus", "Gorvash.Shell", "Gorvash.Debug"];

    public static IEnumerable<ISample> All => AsFound.OrderBy(sample => sample.Name);

    /// <summary>
    /// All samples, project by project. Stopping early loads no further project, so a quick match doesn't load the debug tools.
    /// </summary>
    static IEnumerable<ISample> AsFound =>
        from project in Projects
        from type in Assembly.Load(project).GetTypes()
        where type.IsAssignableTo(typeof(ISample)) && !type.IsAbstract && type.GetConstructor([]) is not null
        select (ISample)Activator.CreateInstance(type)!;

    public static string Names(bool isDev = false)
    {
        var samples = All.Where(sample => isDev || !IsForDevelopers(sample)).Select(sample => sample.Name);
        return string.Join(", ", samples.Concat(Demos.Names).Concat(isDev ? [DebugTools.DebugMatch] : []).Order());
    }

    public static bool IsForDevelopers(ISample sample) => sample is IDebugSample;

    public static ISample Named(string name) =>
        AsFound.FirstOrDefault(sample => sample.Name == name)
        ?? throw new FormatException($"There is no scene '{name}'. There are: {Names()}.");

    /// <summary>Creates a sample again, because the data that it was created with may have changed since.</summary>
    public static ISample Renew(ISample sample) => (ISample)Activator.CreateInstance(sample.GetType())!;
}
