namespace Gorvash.Server;

/// <summary>Hands out unique names: any number of players may want the same name, and four digits tell them apart.</summary>
static class Nicks
{
    const int Tags = 10_000;

    static readonly string[] FirstNames =
        ["Lantern", "Ember", "Pebble", "Kettle", "Acorn", "Thimble", "Cinder", "Bramble", "Wick", "Marble", "Moth", "Tinder"];

    /// <summary>Null when all of that name's tags are taken.</summary>
    public static string? Tag(string name, PlayerStore players, Random chance)
    {
        var first = chance.Next(Tags);
        return Enumerable.Range(first, Tags).Select(tag => $"{name}#{tag % Tags:D4}").FirstOrDefault(nick => !players.IsNickTaken(nick));
    }

    /// <summary>Returns a random free nick for a player who hasn't chosen a name yet.</summary>
    public static string ForNewPlayer(PlayerStore players, Random chance)
    {
        var name = FirstNames[chance.Next(FirstNames.Length)];
        for (var crowded = ""; ; crowded = $"{chance.Next(1_000_000)}")
            if ($"{name}{crowded}#{chance.Next(Tags):D4}" is var nick && !players.IsNickTaken(nick)) return nick;
    }
}
