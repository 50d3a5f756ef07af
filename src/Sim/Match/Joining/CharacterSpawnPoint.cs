namespace Gorvash.Sim;

/// A hero spawn point and whether it is taken.
[FrameData(683)]
public partial struct CharacterSpawnPoint : IComponent
{
    /// A hero has been placed here.
    public bool Occupied;
}
