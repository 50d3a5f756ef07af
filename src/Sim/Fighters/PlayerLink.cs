namespace Gorvash.Sim;

/// The player that controls an entity.
[FrameData(877)]
public partial struct PlayerLink : IComponent
{
    /// The controlling player.
    public PlayerRef PlayerRef;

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
