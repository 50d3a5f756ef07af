using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Engine;

/// <summary>Tests for null and for destroyed objects in one call.</summary>
public static class Aliveness
{
    public static bool IsAlive([NotNullWhen(true)] this Node? node) => node is { IsGone: false };

    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { IsGone: false };
}
