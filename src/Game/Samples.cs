using System.Reflection;
using Gorvash.Engine;

namespace Gorvash.Game;

/// The scenes that --scene can open: every ISample of the client that can be made without arguments.
static class Samples
{
    public static IEnumerable<ISample> All =>
        from type in Assembly.Load("Gorvash.Client").GetTypes()
        where type.IsAssignableTo(typeof(ISample)) && !type.IsAbstract && type.GetConstructor([]) is not null
        let sample = (ISample)Activator.CreateInstance(type)!
        orderby sample.Name
        select sample;

    public static string Names => string.Join(", ", All.Select(sample => sample.Name));

    public static ISample Named(string name) =>
        All.FirstOrDefault(sample => sample.Name == name) ?? throw new FormatException($"There is no scene '{name}'. There are: {Names}.");
}
