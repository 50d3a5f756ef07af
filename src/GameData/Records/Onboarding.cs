using Gorvash.Economy;

namespace Gorvash.GameData;

/// One of the local matches that teach a new player.
public sealed class GameOnboardingLocalMatchStaticModel
{
    public string id = "";
    public int index;
    public string[]? rewards;
    public string? wave;
}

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
