namespace Gorvash.GameData;

/// A hero as a player or a bot brings it to a match.
public sealed record HeroLoadout(string HeroId, int Level = 1)
{
    /// Without one, the hero wears its default skin.
    public string? SkinId { get; init; }

    public int Elo { get; init; }

    /// Without its number. No bot takes it.
    public string? PlayerName { get; init; }

    /// What is unlocked in the hero's skill tree.
    public IReadOnlyList<string> SkillIds { get; init; } = [];

    /// All of a hero's tree that is open at this level.
    public static string[] SkillsUpTo(GorvashGameStaticModel data, string heroId, int level)
    {
        var nodes = (data.GetSkillTree(data.GetGorvashCharacter(heroId)?.skillTreeId)?.skillNodes ?? []).Select(data.GetSkillNode);
        return [.. nodes.Where(node => node?.characterLevel <= level).Select(node => node!.skillId).OfType<string>()];
    }
}
