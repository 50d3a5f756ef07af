using static Gorvash.Economy.SkillTreeCallErrorCodes;

namespace Gorvash.Server;

/// <summary>Buys a node of a hero's skill tree.</summary>
sealed class UnlockNode() : PlayerCommand(Wire.UnlockNode.Path)
{
    public override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var nodes = player.Data.SkillNodes;
        var id = call.Parameters.Text(Wire.UnlockNode.Node);
        var tree = game.skillTrees.Values.FirstOrDefault(tree => tree.skillNodes?.Contains(id) == true);
        if (game.skillNodes.Find(id) is not { } node || game.gorvashCharacters.Find(tree?.ownerId) is not { } hero)
            throw new Refusal(GameErrorCodes.StaticIdNotFound, "no hero's tree has that node");

        player.OwnedHero(hero.Id);
        if (IsUnlocked(id)) throw new Refusal(NODE_ALREADY_UNLOCKED, "the player has that node");
        if (node.HasParentNode && !IsUnlocked(node.parentNode!)) throw new Refusal(PARENT_NODE_NOT_UNLOCKED, "its parent comes first");
        if (player.LevelOf(hero) < node.characterLevel) throw new Refusal(HOLLOWKIN_NOT_ENOUGH_LEVEL, "the hero's level is too low");

        call.PayOrExchange(player, eResource.MONEY.ToStaticId(), node.Price, GameErrorCodes.NotEnoughResources);
        nodes[id] = new() { Id = id, Unlocked = true };

        bool IsUnlocked(string nodeId) => nodes.GetValueOrDefault(nodeId) is { Unlocked: true };
    }
}
