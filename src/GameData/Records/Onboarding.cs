using Gorvash.Economy;

namespace Gorvash.GameData;

/// <summary>One of the local matches that teach a new player.</summary>
public sealed class GameOnboardingLocalMatchStaticModel
{
    public string id = "";
    public int index;
    public string[]? rewards;
    public string? wave;
}

/// <summary>One reward of an onboarding match.</summary>
public sealed class GameOnboardingLocalMatchRewardStaticModel
{
    public string id = "";
    public string? type;
    public string? name;
    public int amount;

    /// <summary>
    /// Returns the reward as a prize. The type may be written in upper or lower case. If it is neither
    /// a hero nor a skin, the prize is a currency.
    /// </summary>
    public Prize ToPrize() => type?.ToLowerInvariant() is (Prize.HeroType or Prize.SkinType) and var kind
        ? new(kind, name ?? "", amount)
        : Prize.Resource(name ?? "", amount);
}
