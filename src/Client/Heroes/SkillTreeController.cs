using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>A node of a skill tree with the player's record of it. Without a record, the node is locked.</summary>
public sealed class SkillNodeModel(GameSkillNodeStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GameSkillNodeStaticModel StaticModel => staticModel;

    public string Id => staticModel.id;

    public bool HasParentNode => staticModel.HasParentNode;

    public bool IsUnlocked => records.SkillNodes.GetValueOrDefault(Id) is { Unlocked: true };

    internal void Unlock() => records.SkillNodes.GetValueOrDefault(Id)?.Unlocked = true;
}

/// <summary>One hero's skill tree.</summary>
public sealed class SkillTreeController
{
    readonly SkillTreeService _service;
    readonly Func<int> _heroLevel;

    internal SkillTreeController(GameSkillTreeStaticModel tree, SkillNodeModel[] nodes, Func<int> heroLevel, SkillTreeService service)
    {
        StaticModel = tree;
        Nodes = nodes;
        _heroLevel = heroLevel;
        _service = service;
    }

    public GameSkillTreeStaticModel StaticModel { get; }

    public IReadOnlyList<SkillNodeModel> Nodes { get; }

    public SkillNodeModel? Find(string? nodeId) => Nodes.FirstOrDefault(node => node.Id == nodeId);

    public IEnumerable<string> GetUnlockedSkillIds() =>
        Nodes.Where(node => node.IsUnlocked).Select(node => node.StaticModel.skillId).OfType<string>();

    /// <summary>
    /// Returns whether the parent is unlocked and the hero's level is high enough.
    /// The price isn't checked, nor whether the node is already unlocked.
    /// </summary>
    public bool CanUnlockNode(string nodeId) =>
        Find(nodeId) is { } node && IsParentUnlocked(node) && _heroLevel() >= node.StaticModel.characterLevel;

    /// <summary>Buys a node. `onSuccess` gets the node's id, and `onFail` the reason.</summary>
    public void UnlockNode(string nodeId, Action<string>? onSuccess = null, Action<string>? onFail = null)
    {
        if (Find(nodeId) is { } node) _service.Unlock(node, onSuccess, onFail);
        else onFail?.Invoke("Skill node not found");
    }

    public override string ToString()
    {
        var nodes = string.Concat(Nodes.Select(node => $"- node > {node.Id} | IsUnlocled > {node.IsUnlocked}\n"));
        var skills = string.Concat(GetUnlockedSkillIds().Select(id => $"- skill > {id}\n").DefaultIfEmpty("- none"));
        return $"#SKILL TREE# Id: {StaticModel.id}\nNODES >\n{nodes}\nSKILLS UNLOCKED >\n{skills}";
    }

    bool IsParentUnlocked(SkillNodeModel node)
    {
        if (!node.HasParentNode) return true;
        if (Find(node.StaticModel.parentNode) is { } parent) return parent.IsUnlocked;

        Log.Error($"Parent node for node {node.Id} not found");
        return false;
    }
}
