namespace Gorvash.Sim;

public partial struct PlayerLink
{
    /// The slot's hero, or the empty reference before it has come and after its defeat.
    public static EntityRef HeroOf(Frame frame, PlayerRef player)
    {
        foreach (var hero in frame.With<PlayerLink>())
        {
            if (frame.Get<PlayerLink>(hero).PlayerRef == player) return hero;
        }
        return EntityRef.None;
    }
}
