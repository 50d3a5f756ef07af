namespace Gorvash.GameData;

/// <summary>
/// Checks that players can reach everything in the skill trees and on the hero roads, and that the trees fit on their screen.
/// </summary>
static class GrowthChecks
{
    /// <summary>The number of columns on the screen of a skill tree. Each end of a branch takes one.</summary>
    const int Columns = 5;

    public static void Run(CheckedContent content)
    {
        var game = content.Model;
        HashSet<string> placed = [];
        foreach (var tree in game.skillTrees.Values)
        {
            foreach (var id in (tree.skillNodes ?? []).Where(id => !placed.Add(id)))
                content.Report(game.skillTrees, tree.id, "skill_nodes", $"{id} stands in a tree already.");

            CheckTree(content, tree);
        }

        foreach (var hero in game.gorvashCharacters.Values)
        {
            if (game.skillTrees.Find(hero.skillTreeId) is { } tree && tree.ownerId != hero.Id)
                content.Report(game.gorvashCharacters, hero.Id, "skill_tree_id", $"The tree's \"owner_id\" is not {hero.Id}.");

            var isOnARoad = game.heroRoads.Values.Any(road => road.characters.Contains(hero.Id));
            if (isOnARoad && hero is not { resource: not null, resourceAmount: > 0 })
                content.Report(game.gorvashCharacters, hero.Id, "resource_amount", "A hero of a road needs a price, and its \"resource\".");
        }

        foreach (var table in game.tokenEntities.Values)
        {
            if (table.levelUpResourcesAmounts?.Any(row => row?.Any(amount => amount < 0) == true) == true)
                content.Report(game.tokenEntities, table.id, "level_up_resources_amounts", "A price can't be negative.");
        }
    }

    static void CheckTree(CheckedContent content, GameSkillTreeStaticModel tree)
    {
        var game = content.Model;
        var nodes = (tree.skillNodes ?? []).Select(game.skillNodes.Find).OfType<GameSkillNodeStaticModel>().Distinct().ToList();
        var topLevel = game.tokenEntities.Find(game.gorvashCharacters.Find(tree.ownerId)?.tokenEntityId)?.MaxLevel;

        foreach (var node in nodes)
        {
            if (node.characterLevel > topLevel)
                content.Report(game.skillNodes, node.id, "character_level", $"The hero's last level is {topLevel}.");
            if (game.skillNodes.Find(node.parentNode) is not { } parent) continue;

            // Levels that rise from parent to child also rule out a circle.
            if (!nodes.Contains(parent))
                content.Report(game.skillNodes, node.id, "parent_node", $"It is not in {tree.id}.");
            else if (node.characterLevel <= parent.characterLevel)
                content.Report(game.skillNodes, node.id, "character_level", $"It must be above its parent's, {parent.characterLevel}.");
        }

        var ends = nodes.Count(node => !nodes.Exists(child => child.parentNode == node.id));
        if (ends > Columns)
            content.Report(game.skillTrees, tree.id, "skill_nodes", $"It has {ends} ends of branches. The screen fits {Columns}.");
    }
}
