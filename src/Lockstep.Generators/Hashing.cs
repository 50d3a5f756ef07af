/*
 * Builds the C# text of a `GetHashCode` method. `Method` wraps what `Fold` makes; `Fold` nests one
 * term from `Of` per member, and `Of` calls `Fold` again for inline arrays, so nested arrays
 * unroll too. Member order changes the hash.
 */
using Microsoft.CodeAnalysis;

namespace Gorvash.Lockstep.Generators;

/// <summary>
/// Generates `GetHashCode` methods whose results are the same in every process: `hash * 31 + member` for
/// each member, starting from a seed.
/// </summary>
internal static class Hashing
{
    public static string Method(int seed, IEnumerable<(string Name, ITypeSymbol Type)> members) =>
        $"public override readonly int GetHashCode() => unchecked({Fold(seed, members)});";

    /// <summary>
    /// Seed 7 with int members A and B gives `((7 * 31 + A) * 31 + B)`.
    /// </summary>
    static string Fold(int seed, IEnumerable<(string Name, ITypeSymbol Type)> members) =>
        members.Aggregate(seed.ToString(), (hash, member) => $"({hash} * 31 + {Of(member.Name, member.Type)})");

    static string Of(string value, ITypeSymbol type)
    {
        if (type.AsInlineArray() is var (element, length))
            return Fold(0, Enumerable.Range(0, length).Select(index => ($"{value}[{index}]", element)));
        // The cast lands inside the `unchecked` of `Method`, so an enum value wider than int loses
        // its upper bits instead of throwing.
        if (type.TypeKind == TypeKind.Enum) return $"(int){value}";

        return type.SpecialType switch
        {
            SpecialType.System_Boolean => $"({value} ? 1 : 0)",
            SpecialType.System_Byte or SpecialType.System_UInt16 or SpecialType.System_Int32 => value,
            SpecialType.System_Int16 => $"((ushort){value} | {value} << 16)",
            _ => $"{value}.GetHashCode()",
        };
    }
}
