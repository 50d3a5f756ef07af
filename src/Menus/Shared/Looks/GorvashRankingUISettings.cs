namespace Gorvash.Menus;

/// The face that stands for a player, and the colour of the place beside it.
sealed record PositionLook(string Face, Colour Colour);

/// For rankings and for the list of friends alike.
static class GorvashRankingUISettings
{
    /// From 1. Whoever has no place looks like those further down.
    public static PositionLook OfPosition(int position) => position switch
    {
        1 => new("icon_friend_first", Theme.Coins),
        2 => new("icon_friend_second", Theme.Prose),
        3 => new("icon_friend_third", Colour.Rgb(0xF2A877)),
        _ => new("icon_friend_other", Theme.Secondary),
    };
}
