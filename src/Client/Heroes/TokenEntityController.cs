using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Something that is levelled with tokens, as a hero is. It reads the player's record afresh each time; without one it is at level 0.</summary>
public sealed class TokenEntityController(GameTokenEntityStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GameTokenEntityStaticModel StaticModel => staticModel;

    public string Id => staticModel.id;

    public int Level => Record?.Level ?? 0;

    /// <summary>Those not yet spent on a level.</summary>
    public int Tokens => Record?.Tokens ?? 0;

    public bool IsAtMaxLevel => Level == staticModel.MaxLevel;

    /// <summary>By the tokens alone; a level costs currencies too. `CharacterUseCases.IsUpgradeable` says whether a hero can have it.</summary>
    public bool CanLevelUp => Level < staticModel.MaxLevel && Tokens >= TokensRequiredForLevel(Level + 1);

    TokenEntityDynamicModel? Record => records.TokenEntities.GetValueOrDefault(Id);

    /// <summary>What all the steps from here to that level take: the smallest integer for a level reached, the largest for one out of reach.</summary>
    public int TokensRequiredForLevel(int level)
    {
        if (level <= Level) return int.MinValue;
        return level > staticModel.MaxLevel ? int.MaxValue : staticModel.levelUpTokens![Level..level].Sum();
    }

    /// <summary>How many of those are still missing.</summary>
    public int TokensNeededToReach(int level) => TokensRequiredForLevel(level) switch
    {
        (int.MinValue or int.MaxValue) and var bound => bound,
        var required => Math.Max(0, required - Tokens),
    };

    /// <summary>Towards the next level, from 0 to 1.</summary>
    public float GetCurrentProgress() =>
        IsAtMaxLevel || CanLevelUp ? 1 : 1 - (float)TokensNeededToReach(Level + 1) / TokensRequiredForLevel(Level + 1);

    /// <summary>How it stood before it received some tokens, which may have raised its level.</summary>
    public void CalculatePreviousData(int tokensReceived, out int previousLevel, out int previousAmount)
    {
        previousLevel = Level;
        previousAmount = Tokens - tokensReceived;
        while (previousAmount < 0 && previousLevel > 0) previousAmount += staticModel.levelUpTokens.Row(--previousLevel);
    }
}
