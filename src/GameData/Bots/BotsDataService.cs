using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// <summary>
/// Generates a match's bots from its seed. Every client does this by itself, so the random numbers must always be drawn in the same order.
/// </summary>
public sealed class BotsDataService(GorvashGameStaticModel data)
{
    /// <summary>Returns the rules for bots at this rating. If the game data has none, logs the reason and returns null.</summary>
    public BotGeneratorStaticModel? GetBotGenerator(int elo)
    {
        var league = new EloRangesService(data).GetEloRangeStaticModel(elo);
        if (league is null) Log.Error($"#Bots# Did not find elo range for elo {elo}");
        if (league is { BotGeneratorId: not "" and var id }) return data.GetBot(id) is { } record ? new(record) : null;

        Log.Error($"#Bots# No bot generator ID found for elo {elo}");
        return null;
    }

    /// <summary>Returns `count` bots for a room of this rating. They take the slots from `firstSlot` on.</summary>
    /// <exception cref="GameDataException"/>
    public IReadOnlyList<BotModel> GetBotsData(int seed, int firstSlot, int count, int roomElo, IReadOnlyList<HeroLoadout> players)
    {
        if (count <= 0) return [];
        if (GetBotGenerator(roomElo) is not { CharactersAllowed.Count: > 0 } generator)
            throw new GameDataException($"There are no bots for a rating of {roomElo}. Give its league a generator with heroes.");

        // The seed differs from the match's own. Otherwise each hero would always be drawn together with the same spawn point.
        var dice = new RNGSession(unchecked(seed ^ 0x5EED_B075));
        var names = BotNameGenerator.GetBotNames(ref dice, count, generator.NameGenerator, players.Select(player => player.PlayerName));
        var level = GetLevel([.. players.Select(player => player.Level)], generator.LevelType);
        var bots = new BotModel[count];
        for (var i = 0; i < count; i++)
        {
            var heroId = generator.CharactersAllowed[dice.Next(0, generator.CharactersAllowed.Count)];
            var hero = GetCharacterSelected(ref dice, generator, heroId, level);
            bots[i] = new BotModel(firstSlot + i, names[i], hero)
            {
                PathfindingType = generator.PathfindingType,
                DefinitiveTechniqueStrategy = generator.DefinitiveTechniqueStrategy,
                ShoppingStrategy = generator.ShoppingStrategy,
                TargetMovementStrategy = generator.TargetMovementStrategy,
                PrioritizedRelics = generator.RelicsPrioritizedBy(hero.HeroId),
                BannedRelics = generator.RelicsBannedBy(hero.HeroId),
                Temper = generator.Temper,
            };
        }

        return bots;
    }

    static int GetLevel(IReadOnlyList<int> levels, eLevelBotType type) => type switch
    {
        _ when levels.Count == 0 => 1,
        eLevelBotType.ROOM_LOWEST => levels.Min(),
        eLevelBotType.ROOM_AVERAGE_FLOOR => (int)Math.Floor(levels.Average()),
        eLevelBotType.ROOM_AVERAGE_CEIL => (int)Math.Ceiling(levels.Average()),
        _ => 1,
    };

    HeroLoadout GetCharacterSelected(ref RNGSession dice, BotGeneratorStaticModel generator, string heroId, int level)
    {
        var hero = data.GetGorvashCharacter(heroId)
            ?? throw new GameDataException($"The bots \"{generator.Id}\" may play \"{heroId}\", which is no hero. Take it off their list.");

        return new HeroLoadout(heroId, level)
        {
            SkinId = GetCharacterSkinSelected(ref dice, hero, generator.SpecialSkinChance),
            SkillIds = GetSkillsUnlocked(hero, level, generator.SkillTreeLevelType),
        };
    }

    string? GetCharacterSkinSelected(ref RNGSession dice, GameGorvashCharacterStaticModel hero, float specialChance)
    {
        if (specialChance.ToFP() <= dice.Next()) return hero.defaultSkin;

        var wearable = data.skins.Values.Where(skin => skin.CharacterId == hero.Id && skin.IsAvailableForBots);
        var special = wearable.Select(skin => skin.Id).ToList();
        special.Remove(hero.defaultSkin ?? "");
        return special.Count > 0 ? special[dice.Next(0, special.Count)] : hero.defaultSkin;
    }

    string[] GetSkillsUnlocked(GameGorvashCharacterStaticModel hero, int level, eSkillTreeLevelBotType type)
    {
        if (type == eSkillTreeLevelBotType.NONE) return [];

        return HeroLoadout.SkillsUpTo(data, hero.Id, Math.Max(type == eSkillTreeLevelBotType.LEVEL_MINUS ? level - 1 : level, 1));
    }
}
