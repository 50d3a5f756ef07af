namespace Gorvash.Shell;

/// <summary>Ids for things that the client makes before the server hears of them.</summary>
static class RandomIdGenerator
{
    public static string GenerateNewId(TimeProvider clock, Random chance) =>
        $"ID{clock.GetUtcNow().ToUnixTimeSeconds()}-{chance.Next(100_000, int.MaxValue)}";
}
