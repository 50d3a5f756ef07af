namespace Gorvash.Menus;

enum eSkillNodeState { LOCKED, AVAILABLE, PURCHASED }

sealed record SkillNodeUIModel(string SkillNodeId, string? ParentId, int CharacterLevel, eSkillNodeState State, int CostAmount)
{
    public required string? IconName { get; init; }
    public required string Name { get; init; }
    public required string Desc { get; init; }
    public bool IsNew { get; init; }
}

/// Roots, and the children of one node, stand from left to right in the order of `Nodes`.
sealed record SkillsUIModel(int CharacterLevel, IReadOnlyList<SkillNodeUIModel> Nodes);
