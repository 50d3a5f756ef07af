namespace Gorvash.GameData;

/// <summary>A hero as a player or a bot brings it to a match.</summary>
public sealed record HeroLoadout(string HeroId, int Level = 1)
{
    /// <summary>The id of the hero's skin. Null for its default skin.</summary>
    public string? SkinId { get; init; }

    public int Elo { get; init; }

    /// <summary>The player's name without its number. No bot gets the same name.</summary>
    public string? PlayerName { get; init; }

    /// <summary>The ids of the skills that are unlocked in the hero's skill tree.</summary>
    public IReadOnlyList<string> SkillIds { get; init; } = [];

    /// <summary>Returns the ids of all skills in a hero's tree that are open at this level.</summary>
    public static string[] SkillsUpTo(GorvashGameStaticModel data, string heroId, int level)
    {
        var nodes = (data.GetSkillTree(data.GetGorvashCharacter(heroId)?.skillTreeId)?.skillNodes ?? []).Select(data.GetSkillNode);
        return [.. nodes.Where(node => node?.characterLevel <= level).Select(node => node!.skillId).OfType<string>()];
    }
}
