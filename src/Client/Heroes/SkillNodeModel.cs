using Gorvash.GameData;

namespace Gorvash.Client;

/// One node of a skill tree as the player has it. Without a record of the player's it is locked.
public sealed class SkillNodeModel(GameSkillNodeStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GameSkillNodeStaticModel StaticModel => staticModel;

    public string Id => staticModel.id;

    public bool HasParentNode => staticModel.HasParentNode;

    public bool IsUnlocked => records.SkillNodes.GetValueOrDefault(Id) is { Unlocked: true };

    internal void Unlock() => records.SkillNodes.GetValueOrDefault(Id)?.Unlocked = true;
}
