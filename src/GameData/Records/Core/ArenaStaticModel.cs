namespace Gorvash.GameData;

/// A band of ratings, from `min_elo` up to but without `max_elo`, and the prize for a win in it.
public sealed class ArenaStaticModel
{
    public string id = "";
    public int min_elo;
    public int max_elo;
    public string? gacha_on_win;
}
