namespace Gorvash.MatchView;

/// The colours of a wall: at its foot, and three each for its sides and its caps.
sealed record Stonework(string Foot, string[] Sides, string[] Caps)
{
    public static readonly Stonework Sandstone = new("#5F4C4C", ["#8E7160", "#856A5A", "#957866"], ["#BFA27F", "#B69876", "#C6AA86"]);
    public static readonly Stonework Moonstone = new("#444860", ["#747890", "#6C7088", "#7C8098"], ["#A4AABC", "#9AA0B4", "#ACB0C0"]);
}
