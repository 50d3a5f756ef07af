namespace Gorvash.Sim;

/// The altered states currently on an entity.
[FrameData(571)]
public partial struct AlteredStatesController : IComponent
{
    /// The entity takes no altered states.
    public bool Immune;
    /// The entity's altered states, one per type.
    [AllocatedOnAdd] public FrameDictionary<eAlteredStateType, AlteredState> AlteredStatesDict;
}
