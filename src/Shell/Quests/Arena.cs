/*
 * Wraps a band of ratings from the static data and tells whether a rating lies in it.
 */
namespace Gorvash.Workshop.Shell;

/// A band of ratings.
sealed class Arena(ArenaStaticModel template) : IModel
{
    public ArenaStaticModel Template => template;

    public string Id => template.id;
    public string? GachaOnWinId => template.gacha_on_win;

    /// <summary>
    /// The lower bound belongs to the band and the upper doesn't: from 1000 to 1200, 1199 is in and
    /// 1200 is out, so adjoining bands don't overlap.
    /// </summary>
    public bool Contains(int elo) => template.min_elo <= elo && elo < template.max_elo;
}
