using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.Client;

/// <summary>A hero beside the player's record of it, which is read afresh each time. Without one the hero is locked and in its default skin.</summary>
public sealed class GorvashCharacterModel(GorvashCharacterStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GorvashCharacterStaticModel StaticModel => staticModel;

    public string Id => staticModel.Id;

    public bool IsUnlocked => Record?.Unlocked ?? false;

    /// <summary>The hero's own trophies.</summary>
    public int Elo => Record?.Elo ?? 0;

    public string SelectedSkin => Record?.SelectedSkinId ?? staticModel.DefaultSkin ?? "";

    GameGorvashCharacterDynamicModel? Record => records.GorvashCharacters.GetValueOrDefault(Id);

    /// <summary>Here alone; `CharacterUseCases` also tells the server.</summary>
    public void SelectSkin(string skinId) => Record?.SelectedSkinId = skinId;
}

/// <summary>One hero of the player, with all that it is made of. It holds no copy of the player's state, so every reply shows at once.</summary>
public sealed class GorvashCharacterController(
    GorvashCharacterModel model,
    TokenEntityController tokenEntity,
    SkillTreeController skillTree,
    GorvashGameStaticModel game)
{
    const string ALWAYS_TRUE = "AlwaysTrue", APPLY_STAT_MODIFIERS = "ApplyStatModifiers";

    public GorvashCharacterModel Model => model;

    /// <summary>Its tokens and its progress towards the next level.</summary>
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

    /// <summary>The tokens that it takes to leave a level.</summary>
    public int GetRequiredFragmentsAtLevel(int level) => tokenEntity.StaticModel.levelUpTokens.Row(level);

    /// <summary>The currencies that it takes to leave a level.</summary>
    public IEnumerable<ResourceAmount> GetPriceForLevel(int level) => tokenEntity.StaticModel.PriceToLeave(level);

    public int GetResourceAmountRequiredForLevel(string resourceId, int level) =>
        GetPriceForLevel(level).FirstOrDefault(cost => cost.Resource == resourceId).Amount;

    public float GetStatValueByLevel(EStatType stat, int level) => model.StaticModel.GetStatValueByLevel(stat, level);

    /// <summary>With the skill tree's standing bonuses, for the screens. A match works out its own.</summary>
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
