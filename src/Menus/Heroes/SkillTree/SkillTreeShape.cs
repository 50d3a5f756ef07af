using System.Numerics;

namespace Gorvash.Menus;

/// <summary>
/// Calculates the positions of the nodes, relative to the middle of the tree's upper edge, with y pointing up.
/// Each node without children has a column of its own, and a parent is centred above its children. A node whose parent is missing is
/// treated as a root.
/// </summary>
static class SkillTreeShape
{
    public const float SECTOR_HEIGHT = 300, HORIZONTAL_SPACING = 212;

    public static Dictionary<string, Vector2> GenerateTree(IReadOnlyList<SkillNodeUIModel> nodes)
    {
        var children = nodes.ToLookup(node => nodes.FirstOrDefault(other => other.SkillNodeId == node.ParentId));
        Dictionary<string, Vector2> cells = [];
        var columns = 0;
        foreach (var root in children[null]) Put(root, highestRow: 1);

        return cells.ToDictionary(
            cell => cell.Key,
            cell => new Vector2((cell.Value.X - (columns - 1) / 2f) * HORIZONTAL_SPACING, (.5f - cell.Value.Y) * SECTOR_HEIGHT));

        float Put(SkillNodeUIModel node, int highestRow)
        {
            var row = Math.Max(node.CharacterLevel, highestRow);
            float[] below = [.. children[node].Select(child => Put(child, row + 1))];
            var column = below is [] ? columns++ : (below[0] + below[^1]) / 2;
            cells[node.SkillNodeId] = new Vector2(column, row);
            return column;
        }
    }
}
