using Gorvash.Economy;

namespace Gorvash.GameData;

/// One reward of an onboarding match.
public sealed class GameOnboardingLocalMatchRewardStaticModel
{
    public string id = "";
    public string? type;
    public string? name;
    public int amount;

    /// The type may be written in any case. What names neither a hero nor a skin is a currency.
    public Prize ToPrize() => type?.ToLowerInvariant() is (Prize.HeroType or Prize.SkinType) and var kind
        ? new(kind, name ?? "", amount)
        : Prize.Resource(name ?? "", amount);
}
