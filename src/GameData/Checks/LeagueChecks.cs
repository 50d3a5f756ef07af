using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Checks that every rating belongs to exactly one league, and that each league's bots have names and a complete temper.</summary>
internal static class LeagueChecks
{
    public static void Run(CheckedContent content, string folder)
    {
        CheckBands(content);
        foreach (var generator in content.Model.bots.Values)
        {
            if (generator.nameGenerator is { } list) CheckNames(content, generator, folder, BotNameGenerator.FileOf(list));
            if (generator.temper is { } temper) CheckTemper(content, generator, temper);
        }
    }

    static void CheckBands(CheckedContent content)
    {
        var leagues = content.Model.eloRanges;
        var next = 0;
        foreach (var league in leagues.Values)
        {
            if (league.min_elo != next) content.Report(leagues, league.id, "min_elo", $"It must be {next}, to leave no gap or overlap.");
            if (league.max_elo < league.min_elo) content.Report(leagues, league.id, "max_elo", "It lies below \"min_elo\".");
            if (league.leaving_costs < 0) content.Report(leagues, league.id, "leaving_costs", "It must not pay to walk out.");
            next = league.max_elo + 1;

            foreach (var (players, trophies) in new[] { (2, league.elo_2_players), (3, league.elo_3_players), (4, league.elo_4_players) })
            {
                if (trophies?.Length != players)
                    content.Report(leagues, league.id, $"elo_{players}_players", "Give one number for each place.");
            }
        }
    }

    static void CheckNames(CheckedContent content, GameBotGeneratorStaticModel generator, string folder, string file)
    {
        var path = Path.Combine(folder, file);
        if (!File.Exists(path))
            content.Report(content.Model.bots, generator.id, "name_generator", $"There is no file {file}.");
        else if (BotNameGenerator.Read(path).FirstOrDefault(name => name == "" || !QStringUtf8_27.CanHold(name)) is { } unfit)
            content.Report(content.Model.bots, generator.id, "name_generator", $"The name \"{unfit}\" in {file} is empty or too long.");
    }

    static void CheckTemper(CheckedContent content, GameBotGeneratorStaticModel generator, string path)
    {
        if (content.Assets.Find<AIBlackboardInitializer>(path) is not { } temper)
        {
            var hint = Spelling.Hint(path, content.Assets.All.OfType<AIBlackboardInitializer>().Select(known => known.Path));
            content.Report(content.Model.bots, generator.id, "temper", $"There is no {nameof(AIBlackboardInitializer)} \"{path}\".{hint}");
            return;
        }

        foreach (var missing in BotBlackboard.Keys.Select(key => key.Name).Except(temper.Values.Keys))
            content.Report(temper, $"Values.{missing}", "Every bot needs this number.");
    }
}
