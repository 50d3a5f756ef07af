namespace Gorvash.Server;

/// Hands out unique names: any number of players may want the same name, and four digits tell them apart.
static class Nicks
{
    const int Tags = 10_000;

    static readonly string[] FirstNames =
        ["Lantern", "Ember", "Pebble", "Kettle", "Acorn", "Thimble", "Cinder", "Bramble", "Wick", "Marble", "Moth", "Tinder"];

    /// Null when all of that name's tags are taken.
    public static string? Tag(string name, PlayerStore players, Random chance)
    {
        var first = chance.Next(Tags);
        return Enumerable.Range(first, Tags).Select(tag => $"{name}#{tag % Tags:D4}").FirstOrDefault(nick => !players.IsNickTaken(nick));
    }

    /// What a player is called until they choose.
    public static string ForNewPlayer(PlayerStore players, Random chance)
    {
        var name = FirstNames[chance.Next(FirstNames.Length)];
        for (var crowded = ""; ; crowded = $"{chance.Next(1_000_000)}")
            if ($"{name}{crowded}#{chance.Next(Tags):D4}" is var nick && !players.IsNickTaken(nick)) return nick;
    }
}
