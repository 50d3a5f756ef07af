using Gorvash.Client;

namespace Gorvash.Menus;

enum eSkillNodeState { LOCKED, AVAILABLE, PURCHASED }

sealed record SkillNodeUIModel(string SkillNodeId, string? ParentId, int CharacterLevel, eSkillNodeState State, int CostAmount)
{
    public required string? IconName { get; init; }
    public required string Name { get; init; }
    public required string Desc { get; init; }
    public bool IsNew { get; init; }
}

/// <summary>`SkillTreeModel` also gives the order from left to right, for the roots and for the children of each node.</summary>
sealed record SkillsUIModel(int CharacterLevel, IReadOnlyList<SkillNodeUIModel> SkillTreeModel);

sealed class SkillsMenuUIService(
    GorvashGameStaticModel game,
    CharactersUIService characters,
    SkillLocalizationService skills,
    Preferences preferences)
{
    /// <summary>Returns a hero's skill tree. A node is marked as new only in the first model in which it is available.</summary>
    public SkillsUIModel GetSkillsUIModel(string heroId)
    {
        var hero = characters.GetHero(heroId);
        var nodes = hero.SkillTree.Nodes.OrderBy(node => node.StaticModel.rootPosition);
        return new(hero.Level, [.. nodes.Select(node => ModelOf(hero, node))]);
    }

    public void BuySkill(string heroId, string nodeId)
    {
        var tree = characters.GetHero(heroId).SkillTree;
        if (tree.Find(nodeId) is { } node && GetSkillNodeState(tree, node) == eSkillNodeState.AVAILABLE) tree.UnlockNode(nodeId);
    }

    SkillNodeUIModel ModelOf(GorvashCharacterController hero, SkillNodeModel node)
    {
        var record = node.StaticModel;
        var skillId = record.skillId ?? "";
        var state = GetSkillNodeState(hero.SkillTree, node);
        var visited = new Setting<string>(hero.Id + node.Id, "");
        var isNew = state == eSkillNodeState.AVAILABLE && !preferences.Has(visited);
        if (isNew) preferences.Set(visited, "visited");

        return new(node.Id, record.parentNode, record.characterLevel, state, record.Price)
        {
            IconName = game.GetSkillStaticModel(skillId)?.IconName,
            Name = skills.GetSkillName(skillId),
            Desc = skills.GetSkillDescription(skillId),
            IsNew = isNew,
        };
    }

    static eSkillNodeState GetSkillNodeState(SkillTreeController tree, SkillNodeModel node) =>
        node.IsUnlocked ? eSkillNodeState.PURCHASED : tree.CanUnlockNode(node.Id) ? eSkillNodeState.AVAILABLE : eSkillNodeState.LOCKED;
}
