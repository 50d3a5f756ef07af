namespace Gorvash.GameData;

/// <summary>One league: the trophies it spans, what each place wins or loses, and how its matches are made.</summary>
public sealed class GameEloRangeStaticModel
{
    public string id = "";
    public int index;
    public int min_elo;
    public int max_elo;
    public int[]? elo_2_players;
    public int[]? elo_3_players;
    public int[]? elo_4_players;

    /// <summary>The fewest trophies that a player loses by leaving a match with others, whatever the place.</summary>
    public int leaving_costs;

    /// <summary>Season points for each hero that first reaches the league.</summary>
    public int rank_up_points;

    public string? visual_id;
    public string? localization_key_name;
    public string? localization_key_short_name;
    public string? bot_generator_id;
    public string? matchmaking_settings_id;
    public string[]? available_stages;
}

/// <summary>A league. Every look-up makes a new view of its record, so compare them by `Id`.</summary>
public sealed class EloRangeStaticModel(GameEloRangeStaticModel record)
{
    public string Id => record.id;

    /// <summary>The division's number in analytics. It says nothing about the place in the table.</summary>
    public int Index => record.index;

    public int MinElo => record.min_elo;

    /// <summary>The highest number of trophies that still belongs to the league.</summary>
    public int MaxElo => record.max_elo;

    /// <summary>The trophies that each place wins or loses in a match of two players, best place first.</summary>
    public IReadOnlyList<int> Elo2Players => record.elo_2_players ?? [];
    public IReadOnlyList<int> Elo3Players => record.elo_3_players ?? [];
    public IReadOnlyList<int> Elo4Players => record.elo_4_players ?? [];

    public string VisualId => record.visual_id ?? "";
    public string LocalizationKeyName => record.localization_key_name ?? "";
    public string LocalizationKeyShortName => record.localization_key_short_name ?? "";
    public string BotGeneratorId => record.bot_generator_id ?? "";
    public string MatchmakingSettingsId => record.matchmaking_settings_id ?? "";
    public IReadOnlyList<string> AvailableStages => record.available_stages ?? [];

    public bool Contains(int elo) => MinElo <= elo && elo <= MaxElo;

    /// <summary>The stage of the match with this seed, the same on every client; null for a league without stages.</summary>
    public string? StageFor(int seed) =>
        AvailableStages is { Count: > 0 and var count } stages ? stages[(seed % count + count) % count] : null;
}
