using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class CodexRewardsHacks(CodexRewardsSystem codex, GorvashGameStaticModel game, DebugOutput output) : ICheats
{
    public string RewardId { get; set; } = "CODEX_RELIC_001";
    public string AssociatedKey { get; set; } = "RELIC_001";

    public void ClaimReward() => Claim(game.codexRewards.Find(RewardId), RewardId);

    public void ClaimTroughAssoaciatedReward() => Claim(codex.FindCodexRewardByAssociatedKey(AssociatedKey), AssociatedKey);

    void Claim(GameCodexRewardsStaticModel? reward, string name)
    {
        if (reward is null) return;
        if (!codex.CanBeClaimed(reward)) Report("ERROR claimed", "it is claimed already, or not yet discovered");

        codex.ClaimReward(reward, () => Report("claimed", reward.id), () => Report("ERROR claimed", "the server has refused it"));

        void Report(string outcome, string result) => output.Info($"#CODEX REWARD HACK# Reward {name} {outcome}, result {result}");
    }
}
