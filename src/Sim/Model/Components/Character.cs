namespace Gorvash.Sim;

/// A hero: its hero data id and definitive-technique aiming state.
[FrameData(647)]
public partial struct Character : IComponent
{
    /// The hero faces the definitive technique's aim.
    public bool RotateWithDefinitive;
    /// Last non-zero aim of the definitive technique.
    public FPVector2 PreviousValidDefinitiveDirection;
    /// Id of the hero's character data asset.
    public QStringUtf8_27 DataId;
}
