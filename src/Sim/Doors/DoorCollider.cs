namespace Gorvash.Sim;

/// A door: the static collider it switches and the nav-mesh region it toggles.
[FrameData(743)]
public partial struct DoorCollider : IComponent
{
    public EntityRef Self;
    /// Name of the static collider that the door switches.
    public QStringUtf8_27 gameobjectName;
    /// Name of the nav-mesh region that the door switches on and off.
    public QStringUtf8_27 regionName;
}
