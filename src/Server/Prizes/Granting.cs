using System.Collections.Frozen;

namespace Gorvash.Server;

static class Granting
{
    static readonly FrozenDictionary<string, PrizeKind> Kinds = Discovery.All<PrizeKind>().ToFrozenDictionary(kind => kind.Type);

    /// <summary>The one way to give a player anything. Returns the prizes as a reply reports them, in the order given.</summary>
    public static GachaPrizesModel[] Grant(this Call call, Player player, params IEnumerable<Prize> prizes)
    {
        var all = prizes.ToList();

        // Currencies last: what essence is worth depends on the heroes that come with it.
        foreach (var prize in all.OrderBy(prize => prize.Type == Prize.ResourceType)) KindOf(prize).Give(call, player, prize);
        return Report(all);
    }

    /// <summary>The prizes as a client reads them.</summary>
    public static GachaPrizesModel[] Report(IEnumerable<Prize> prizes) =>
        [.. prizes.Select(prize => new GachaPrizesModel { Type = KindOf(prize).ReportedAs, Json = prize.Id, Value = prize.Amount })];

    static PrizeKind KindOf(Prize prize) => Kinds.GetValueOrDefault(prize.Type)
        ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, $"the game data promises a prize of the unknown type {prize.Type}");
}
