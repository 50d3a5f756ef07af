using System.Collections.Frozen;

namespace Gorvash.Server;

static class Granting
{
    static readonly FrozenDictionary<string, PrizeKind> Kinds = Discovery.All<PrizeKind>().ToFrozenDictionary(kind => kind.Type);

    /// <summary>Gives prizes of any kind to a player. Returns them in the same order, in the form that clients read.</summary>
    public static GachaPrizesModel[] Grant(this Call call, Player player, params IEnumerable<Prize> prizes)
    {
        var all = prizes.ToList();

        // Currencies come last. If the heroes among the prizes complete the hero road, essence is paid out in coins.
        foreach (var prize in all.OrderBy(prize => prize.Type == Prize.ResourceType)) KindOf(prize).Give(call, player, prize);
        return Report(all);
    }

    /// <summary>The prizes as a client reads them.</summary>
    public static GachaPrizesModel[] Report(IEnumerable<Prize> prizes) =>
        [.. prizes.Select(prize => new GachaPrizesModel { Type = KindOf(prize).ReportedAs, Json = prize.Id, Value = prize.Amount })];

    static PrizeKind KindOf(Prize prize) => Kinds.GetValueOrDefault(prize.Type)
        ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, $"the game data promises a prize of the unknown type {prize.Type}");
}
