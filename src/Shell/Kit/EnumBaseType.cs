using System.Reflection;

namespace Gorvash.Shell;

/// <summary>
/// An enumeration whose members are objects, named by text in the game data. A subclass declares them as public static fields
/// and has a constructor that takes the name.
/// </summary>
abstract class EnumBaseType(string name) : IComparable<EnumBaseType>, IEquatable<EnumBaseType>
{
    static int _created;

    /// <summary>Unique among all such enumerations of one run, and different in the next: never store or send it.</summary>
    public int Value { get; } = Interlocked.Increment(ref _created) - 1;

    public string Name { get; } = name.ToUpperInvariant();

    /// <summary>Returns the member that is used for an unknown name.</summary>
    public abstract EnumBaseType GetDefaultValue();

    /// <summary>Finds a member by its name, in any letter case.</summary>
    public static T Parse<T>(string name) where T : EnumBaseType => Parse<T, T>(name);

    public static T[] Parse<T>(string[] names) where T : EnumBaseType => Parse<T, T>(names);

    public static TRet[] Parse<TRet, TVal>(string[] names) where TRet : EnumBaseType where TVal : EnumBaseType =>
        Array.ConvertAll(names, Parse<TRet, TVal>);

    /// <summary>Searches the members of `TVal`, inherited ones included.</summary>
    public static TRet Parse<TRet, TVal>(string name) where TRet : EnumBaseType where TVal : EnumBaseType
    {
        const BindingFlags members = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy | BindingFlags.IgnoreCase;
        const BindingFlags constructors = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance;

        name = name.Trim();
        if (typeof(TVal).GetField(name, members) is { } member) return (TRet)member.GetValue(null)!;

        Log.Error($"{name} is not defined for type {typeof(TVal).FullName}");
        var any = (TVal)Activator.CreateInstance(typeof(TVal), constructors, null, ["new"], null)!;
        return (TRet)any.GetDefaultValue();
    }

    /// <summary>The member created later comes first.</summary>
    public int CompareTo(EnumBaseType? other) => other is null ? -1 : other.Value - Value;

    public bool Equals(EnumBaseType? other) => other?.Value == Value;

    public override bool Equals(object? other) => Equals(other as EnumBaseType);

    public override int GetHashCode() => Value;

    public override string ToString() => Name;

    public static bool operator ==(EnumBaseType? left, EnumBaseType? right) => left?.Equals(right) ?? right is null;

    public static bool operator !=(EnumBaseType? left, EnumBaseType? right) => !(left == right);
}
