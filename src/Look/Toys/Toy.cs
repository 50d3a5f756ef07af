using System.Reflection;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>
/// A figure that is built in code. Each is a public static field in a file of its own. Toys are
/// found by their type, so there is no list of them.
/// </summary>
public abstract class Toy(string name, Action<ModelBuilder> build)
{
    public string Name => name;

    public Model Model { get; } = new(build, facesUs: true);

    /// <summary>The toy's position among toys of its kind. A new toy takes the next free number.</summary>
    public required int Number { get; init; }

    /// <summary>The height from the feet to the top of the headdress.</summary>
    public required float Height { get; init; }

    private protected static T[] FindAll<T>() where T : Toy =>
    [
        .. from type in typeof(T).Assembly.GetTypes()
        from field in type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
        where field.FieldType == typeof(T)
        let toy = (T)field.GetValue(null)!
        orderby toy.Number, toy.Name
        select toy,
    ];
}
