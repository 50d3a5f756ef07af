namespace Gorvash.Server;

/// How one type of prize reaches a player. Every class that derives from this is found.
abstract class PrizeKind(string type, GachaType reportedAs)
{
    /// As the game data writes it.
    public string Type => type;

    public GachaType ReportedAs => reportedAs;

    public abstract void Give(Call call, Player player, Prize prize);

    protected static T RecordOf<T>(Prize prize, Dictionary<string, T> records) => records.GetValueOrDefault(prize.Id)
        ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, $"the game data promises the {prize.Type} {prize.Id}, and has none");
}
