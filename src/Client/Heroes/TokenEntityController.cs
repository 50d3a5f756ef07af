using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Something that is levelled up with tokens, such as a hero. Without a record of the player's, it is at level 0.</summary>
public sealed class TokenEntityController(GameTokenEntityStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GameTokenEntityStaticModel StaticModel => staticModel;

    public string Id => staticModel.id;

    public int Level => Record?.Level ?? 0;

    /// <summary>Tokens that are not yet spent on a level.</summary>
    public int Tokens => Record?.Tokens ?? 0;

    public bool IsAtMaxLevel => Level == staticModel.MaxLevel;

    /// <summary>True if there are enough tokens for the next level. `CharacterUseCases.IsUpgradeable` also checks the currencies.</summary>
    public bool CanLevelUp => Level < staticModel.MaxLevel && Tokens >= TokensRequiredForLevel(Level + 1);

    TokenEntityDynamicModel? Record => records.TokenEntities.GetValueOrDefault(Id);

    /// <summary>
    /// Returns the tokens needed to get from the current level to `level`: `int.MinValue` if
    /// it is already reached, and `int.MaxValue` if it is above the highest level.
    /// </summary>
    public int TokensRequiredForLevel(int level)
    {
        if (level <= Level) return int.MinValue;
        return level > staticModel.MaxLevel ? int.MaxValue : staticModel.levelUpTokens![Level..level].Sum();
    }

    /// <summary>Returns the tokens still missing to reach `level`, with the same special values as `TokensRequiredForLevel`.</summary>
    public int TokensNeededToReach(int level) => TokensRequiredForLevel(level) switch
    {
        (int.MinValue or int.MaxValue) and var bound => bound,
        var required => Math.Max(0, required - Tokens),
    };

    /// <summary>Towards the next level, from 0 to 1.</summary>
    public float GetCurrentProgress() =>
        IsAtMaxLevel || CanLevelUp ? 1 : 1 - (float)TokensNeededToReach(Level + 1) / TokensRequiredForLevel(Level + 1);

    /// <summary>Calculates the level and the tokens from before `tokensReceived` were added, which may have raised the level.</summary>
    public void CalculatePreviousData(int tokensReceived, out int previousLevel, out int previousAmount)
    {
        previousLevel = Level;
        previousAmount = Tokens - tokensReceived;
        while (previousAmount < 0 && previousLevel > 0) previousAmount += staticModel.levelUpTokens.Row(--previousLevel);
    }
}
