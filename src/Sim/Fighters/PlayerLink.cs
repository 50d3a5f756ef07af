namespace Gorvash.Sim;

/// <summary>The player that controls an entity.</summary>
[FrameData(877)]
public partial struct PlayerLink : IComponent
{
    /// <summary>The controlling player.</summary>
    public PlayerRef PlayerRef;

    /// <summary>Returns the player's hero, or `EntityRef.None` before it has joined and after its defeat.</summary>
    public static EntityRef HeroOf(Frame frame, PlayerRef player)
    {
        foreach (var hero in frame.With<PlayerLink>())
        {
            if (frame.Get<PlayerLink>(hero).PlayerRef == player) return hero;
        }
        return EntityRef.None;
    }
}
