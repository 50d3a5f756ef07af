/*
 * Builds skill trees from the game data and sends node purchases to the server. A purchase starts
 * in `SkillTreeController.UnlockNode`, which hands the node to `Unlock`. Once the server has
 * accepted, the node is marked in the player's records, and then the caller, the bus and analytics
 * are told, in that order. A refusal leaves the records alone and passes the error code to the
 * caller as text.
 */
using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

public sealed record OnSkillNodeUnlocked(string NodeId) : IMessageBusEvent;

/// <summary>Creates the heroes' skill trees, and buys their nodes. The price is deducted with the server's reply.</summary>
public sealed class SkillTreeService(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    CallFactory calls,
    MissingResourcesExchangeAnalyticsService exchanges,
    IAnalyticsProvider analytics,
    IMessageBus bus)
{
    /// <summary>Creates a hero's skill tree. A tree or node that is missing in the game data is logged and left out.</summary>
    public SkillTreeController CreateSkillTreeController(string? treeId, Func<int> heroLevel)
    {
        var tree = game.GetSkillTree(treeId);
        if (tree is null) Log.Error($"#SKILL TREE# The game data has no skill tree {treeId}.");

        List<SkillNodeModel> nodes = [];
        foreach (var id in tree?.skillNodes ?? [])
        {
            if (game.GetSkillNode(id) is { } node) nodes.Add(new SkillNodeModel(node, records));
            else Log.Error($"#SKILL TREE# The game data has no node {id} for the tree {treeId}.");
        }

        // A missing tree becomes an empty one with the requested id, so the hero still gets a
        // controller, whose node lookups find nothing.
        return new SkillTreeController(tree ?? new() { id = treeId ?? "" }, [.. nodes], heroLevel, this);
    }

    /// <summary>
    /// Parent, level and price aren't checked here; `SkillTreeController.CanUnlockNode` answers for
    /// the first two.
    /// </summary>
    internal void Unlock(SkillNodeModel node, Action<string>? onSuccess, Action<string>? onFail)
    {
        calls.Send<CallUnlockSkillNode>(call => call.Id = node.Id, Succeeded, Failed);

        void Succeeded(CallBase call)
        {
            // This comes before the callback and the message, so that whoever reads the tree in
            // response already sees the node unlocked. It changes nothing if the player has no
            // record of the node.
            node.Unlock();
            onSuccess?.Invoke(node.Id);
            bus.Notify(new OnSkillNodeUnlocked(node.Id));

            var price = new ResourceAmount(eResource.MONEY.ToStaticId(), node.StaticModel.Price);
            exchanges.ReportPurchase(node.Id, AnalyticsConstants.SKILL_TREE_CONTEXT, eConversionResourceType.SKILL_TREE, price);
            analytics.SendEvent(new DesignEvent(node.Id, Categories: ["SkillNode", "Purchased"]));
        }

        void Failed(CallBase call)
        {
            Log.Error("CallUnlockSkillNode failed with code: " + call.ErrorCode);
            onFail?.Invoke(call.ErrorCode.ToString(CultureInfo.InvariantCulture));
        }
    }
}

sealed class CallUnlockSkillNode(CallContext context) : CallSessionBinded(context, Wire.UnlockNode.Path)
{
    public string Id { set => AddParameter(Wire.UnlockNode.Node, value); }
}
