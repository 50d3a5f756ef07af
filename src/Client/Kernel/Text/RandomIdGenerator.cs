namespace Gorvash.Client.Kernel;

/// Ids for things that the client makes before the server hears of them.
public static class RandomIdGenerator
{
    public static string GenerateNewId() => $"ID{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}-{Random.Shared.Next(100_000, int.MaxValue)}";
}
