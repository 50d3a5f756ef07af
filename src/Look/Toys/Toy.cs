using System.Reflection;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A figure that is built in code. Each stands in a file of its own, in a public static field, and is found there: nothing lists them.</summary>
public abstract class Toy(string name, Action<ModelBuilder> build)
{
    public string Name => name;

    public Model Model { get; } = new(build, facesUs: true);

    /// <summary>Its place where all of its kind stand in a row. A new one takes the next.</summary>
    public required int Number { get; init; }

    /// <summary>From its feet to the top of its head, whatever that wears.</summary>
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
