namespace Gorvash.Server;

static class Claiming
{
    /// Gives a reward of a track that the player has reached, once.
    public static void Claim<T>(this Call call, Player player, Dictionary<string, T> claims, string id, IEnumerable<Prize> prizes)
        where T : RewardClaim, new()
    {
        if (claims.GetValueOrDefault(id) is { Claimed: true })
            throw new Refusal(RewardErrorCodes.ALREADY_CLAIMED, "the player has that reward");

        claims[id] = new() { Id = id, Claimed = true };
        call.Reply[Wire.ClaimReward.Prizes] = call.Grant(player, prizes);
    }
}
