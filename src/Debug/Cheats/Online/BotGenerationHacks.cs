/*
 * Previews the bots that the generator draws from the typed inputs, and prints the static records
 * it can draw on.
 */
namespace Gorvash.Workshop;

sealed class BotGenerationHacks(GorvashGameStaticModel game, DebugOutput output) : ICheats
{
    /// Enough to see what a generator draws, and not enough to hang the game by a slip.
    const int MostOfEach = 16;

    /// Another number of players starts their levels anew.
    public int NumberOfPlayers
    {
        // The array's length is the count, so the two can't disagree. A value of 20 gives 16
        // levels, -1 gives none, and the new levels are all 0.
        get => PlayerLevels.Length;
        set => PlayerLevels = new int[Math.Clamp(value, 0, MostOfEach)];
    }

    public int NumberOfBots { get; set => field = Math.Clamp(value, 0, MostOfEach); } = 3;
    public int Seed { get; set; }
    public int EloAverage { get; set; }
    /// <summary>
    /// When setting both, set this after NumberOfPlayers, which replaces the array.
    /// </summary>
    public int[] PlayerLevels { get; set; } = [1];

    public void GenerateBots()
    {
        // A new service for each press, so no instance state carries over between draws.
        foreach (var bot in new BotsDataService(game).GetBotsData(Seed, NumberOfPlayers, NumberOfBots, EloAverage, PlayerLevels))
        {
            output.Info($"Bot Model: Id {bot.ID} Name {bot.Name} Data id{bot.CharacterDataId}Character {bot.Hero.HeroId} "
                + $"Skin {bot.Hero.SkinId}Level {bot.Hero.Level} Skills {string.Join(',', bot.Hero.SkillIds)}  ");
        }
    }

    public void PrintStaticModels()
    {
        foreach (var record in game.bots.Values)
        {
            var model = new BotGeneratorStaticModel(record);
            output.Info($"Model id {model.Id}: add mode {model.AddMode} duration {model.AddDuration} "
                + $"characters allowed {string.Concat(model.CharactersAllowed.Select(hero => hero + " "))}"
                + $"definitive {Named(record.definitiveType)} level {model.LevelType} movement {Named(record.movementType)}"
                + $" name {model.NameGenerator} "
                + $" relic {Named(record.relicType)} skill tree {model.SkillTreeLevelType}");
        }

        // A null kind stays null and prints as nothing; the invariant culture keeps the capitals
        // the same on each machine.
        static string? Named(string? kind) => kind?.ToUpperInvariant();
    }
}
