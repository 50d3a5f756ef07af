namespace Gorvash.GameData;

/// One reward of an onboarding match.
public sealed class GameOnboardingLocalMatchRewardStaticModel
{
    public string id = "";
    public string? type;
    public string? name;
    public int amount;
}
