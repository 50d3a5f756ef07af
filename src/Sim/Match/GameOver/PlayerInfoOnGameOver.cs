namespace Gorvash.Sim;

/// One player's result in the game-over event.
[FrameData(443)]
public partial record struct PlayerInfoOnGameOver
{
    public int PlayerIndex;
    /// Points at the end.
    public int Points;
    /// Souls at the end.
    public int Souls;
    /// The player's hero entity.
    public EntityRef PlayerEntityRef;
}
