namespace Gorvash.GameData;

/// <summary>A hero as a player or a bot brings it to a match.</summary>
public sealed record HeroLoadout(string HeroId, int Level = 1)
{
    /// <summary>Without one, the hero wears its default skin.</summary>
    public string? SkinId { get; init; }

    public int Elo { get; init; }

    /// <summary>Without its number. No bot takes it.</summary>
    public string? PlayerName { get; init; }

    /// <summary>What is unlocked in the hero's skill tree.</summary>
    public IReadOnlyList<string> SkillIds { get; init; } = [];

    /// <summary>All of a hero's tree that is open at this level.</summary>
    public static string[] SkillsUpTo(GorvashGameStaticModel data, string heroId, int level)
    {
        var nodes = (data.GetSkillTree(data.GetGorvashCharacter(heroId)?.skillTreeId)?.skillNodes ?? []).Select(data.GetSkillNode);
        return [.. nodes.Where(node => node?.characterLevel <= level).Select(node => node!.skillId).OfType<string>()];
    }
}
