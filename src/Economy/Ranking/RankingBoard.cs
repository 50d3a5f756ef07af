namespace Gorvash.Economy;

/// Which ranking is meant: by all of a player's trophies or by one hero's, of the world or of the player's country.
public readonly record struct RankingBoard(bool IsLocal = false, string? HeroId = null)
{
    /// What a reply files it under.
    public string IdFor(string? country) => (HeroId, IsLocal) switch
    {
        (null, false) => "users_global_ranking",
        (null, true) => $"users_local_ranking_{country}",
        (_, false) => $"hollowkins_global_ranking_{HeroId}",
        (_, true) => $"hollowkins_local_ranking_{HeroId}_{country}",
    };
}
