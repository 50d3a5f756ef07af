using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Engine;

/// <summary>One test for "there is none" and "it was destroyed".</summary>
public static class Aliveness
{
    public static bool IsAlive([NotNullWhen(true)] this Node? node) => node is { IsGone: false };

    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { IsGone: false };
}
