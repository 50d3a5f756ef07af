namespace Gorvash.Menus.Tests;

public class SkillTreeShapeTests
{
    [Fact]
    public void No_node_is_lost_or_covered_in_a_crowded_and_broken_tree()
    {
        var places = SkillTreeShape.GenerateTree([
            Skill("a", "root", 1), Skill("b", "root", 2), Skill("c", "root", 2), Skill("d", "root", 4),
            Skill("root", null, 1), Skill("orphan", "gone", 2),
        ]);

        Assert.Equal(6, places.Values.Distinct().Count());
        Assert.Equal((places["a"].X + places["d"].X) / 2, places["root"].X);
        Assert.Equal([1, 2, 4], new[] { "root", "a", "d" }.Select(id => .5f - places[id].Y / SkillTreeShape.SECTOR_HEIGHT));
    }

    static SkillNodeUIModel Skill(string id, string? parent, int level) =>
        new(id, parent, level, eSkillNodeState.LOCKED, CostAmount: 0) { IconName = null, Name = id, Desc = "" };
}
