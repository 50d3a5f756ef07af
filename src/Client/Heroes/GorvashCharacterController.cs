using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.Client;

/// <summary>A hero of the game data with the player's record, if there is one. Otherwise the hero is locked, in its default skin.</summary>
public sealed class GorvashCharacterModel(GorvashCharacterStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GorvashCharacterStaticModel StaticModel => staticModel;

    public string Id => staticModel.Id;

    public bool IsUnlocked => Record?.Unlocked ?? false;

    /// <summary>The hero's own trophies.</summary>
    public int Elo => Record?.Elo ?? 0;

    public string SelectedSkin => Record?.SelectedSkinId ?? staticModel.DefaultSkin ?? "";

    GameGorvashCharacterDynamicModel? Record => records.GorvashCharacters.GetValueOrDefault(Id);

    /// <summary>Changes the skin on this client only. `CharacterUseCases.SelectSkinForCharacter` also tells the server.</summary>
    public void SelectSkin(string skinId) => Record?.SelectedSkinId = skinId;
}

/// <summary>A hero with its level, skill tree and stats. They always reflect the latest server reply, since nothing is copied.</summary>
public sealed class GorvashCharacterController(
    GorvashCharacterModel model,
    TokenEntityController tokenEntity,
    SkillTreeController skillTree,
    GorvashGameStaticModel game)
{
    const string ALWAYS_TRUE = "AlwaysTrue", APPLY_STAT_MODIFIERS = "ApplyStatModifiers";

    public GorvashCharacterModel Model => model;

    /// <summary>The hero's level, its tokens, and the progress towards the next level.</summary>
    public TokenEntityController TokenEntity => tokenEntity;

    public SkillTreeController SkillTree => skillTree;

    public string Id => model.Id;
    public string TokenId => tokenEntity.Id;
    public int Level => tokenEntity.Level;
    public bool IsAtMaxLevel => tokenEntity.IsAtMaxLevel;

    public TechniqueStaticModel? BasicTecnique => game.FindTechniqueById(model.StaticModel.BasicTechnique);

    public TechniqueStaticModel? DefinitiveTecnique => game.FindTechniqueById(model.StaticModel.DefinitiveTechnique);

    /// <summary>The hero as it would enter a match now.</summary>
    public HeroLoadout Loadout =>
        new(Id, Level) { SkinId = model.SelectedSkin, Elo = model.Elo, SkillIds = [.. skillTree.GetUnlockedSkillIds()] };

    /// <summary>Returns the number of tokens needed to get from `level` to the next one.</summary>
    public int GetRequiredFragmentsAtLevel(int level) => tokenEntity.StaticModel.levelUpTokens.Row(level);

    /// <summary>Returns the currencies needed to get from `level` to the next one.</summary>
    public IEnumerable<ResourceAmount> GetPriceForLevel(int level) => tokenEntity.StaticModel.PriceToLeave(level);

    public int GetResourceAmountRequiredForLevel(string resourceId, int level) =>
        GetPriceForLevel(level).FirstOrDefault(cost => cost.Resource == resourceId).Amount;

    public float GetStatValueByLevel(EStatType stat, int level) => model.StaticModel.GetStatValueByLevel(stat, level);

    /// <summary>Returns a stat with the permanent bonuses of the unlocked skills, for display. A match calculates its own values.</summary>
    public float GetStatValueWithModifiersByLevel(EStatType stat, int level)
    {
        var (sum, product) = (0f, 1f);
        foreach (var effect in GetValidEffects().Where(effect => effect.StatType == stat))
        {
            var amount = effect.Amount.Raw / 65536f;
            if (effect.Operation == EOperation.AddFlat) sum += amount;
            if (effect.Operation == EOperation.Multiply) product *= amount;
        }

        return product * (GetStatValueByLevel(stat, level) + sum);
    }

    IEnumerable<StatEffect> GetValidEffects() => skillTree.GetUnlockedSkillIds()
        .Select(game.GetSkillStaticModel)
        .SelectMany(skill => skill is { Conditional: ALWAYS_TRUE, Applicator: APPLY_STAT_MODIFIERS, LevelData: [var first, ..] }
            ? first.StatEffects
            : []);
}
