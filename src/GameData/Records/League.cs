namespace Gorvash.GameData;

/// One league: the trophies it spans, what each place wins or loses, and how its matches are made.
public sealed class GameEloRangeStaticModel
{
    public string id = "";
    public int index;
    public int min_elo;
    public int max_elo;
    public int[]? elo_2_players;
    public int[]? elo_3_players;
    public int[]? elo_4_players;

    /// Season points for each hero that first reaches the league.
    public int rank_up_points;

    public string? visual_id;
    public string? localization_key_name;
    public string? localization_key_short_name;
    public string? bot_generator_id;
    public string? matchmaking_settings_id;
    public string[]? available_stages;
}
