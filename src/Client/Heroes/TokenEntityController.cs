using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// Something that is levelled with tokens, as a hero is. It reads the player's record afresh each time; without one it is at level 0.
public sealed class TokenEntityController(GameTokenEntityStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GameTokenEntityStaticModel StaticModel => staticModel;

    public string Id => staticModel.id;

    public int Level => Record?.Level ?? 0;

    /// Those not yet spent on a level.
    public int Tokens => Record?.Tokens ?? 0;

    public bool IsAtMaxLevel => Level == staticModel.MaxLevel;

    /// By the tokens alone; a level costs currencies too. `CharacterUseCases.IsUpgradeable` says whether a hero can have it.
    public bool CanLevelUp => Level < staticModel.MaxLevel && Tokens >= TokensRequiredForLevel(Level + 1);

    TokenEntityDynamicModel? Record => records.TokenEntities.GetValueOrDefault(Id);

    /// What all the steps from here to that level take: the smallest integer for a level reached, the largest for one out of reach.
    public int TokensRequiredForLevel(int level)
    {
        if (level <= Level) return int.MinValue;
        return level > staticModel.MaxLevel ? int.MaxValue : staticModel.levelUpTokens![Level..level].Sum();
    }

    /// How many of those are still missing.
    public int TokensNeededToReach(int level) => TokensRequiredForLevel(level) switch
    {
        (int.MinValue or int.MaxValue) and var bound => bound,
        var required => Math.Max(0, required - Tokens),
    };

    /// Towards the next level, from 0 to 1.
    public float GetCurrentProgress() =>
        IsAtMaxLevel || CanLevelUp ? 1 : 1 - (float)TokensNeededToReach(Level + 1) / TokensRequiredForLevel(Level + 1);

    /// How it stood before it received some tokens, which may have raised its level.
    public void CalculatePreviousData(int tokensReceived, out int previousLevel, out int previousAmount)
    {
        previousLevel = Level;
        previousAmount = Tokens - tokensReceived;
        while (previousAmount < 0 && previousLevel > 0) previousAmount += staticModel.levelUpTokens.Row(--previousLevel);
    }
}
