namespace Gorvash.Sim;

public partial struct CopyMovement
{
    public void Initialize(Frame frame, EntityRef followed) => target = followed;

    /// A follower whose target is gone stays where it is.
    public readonly void Update(Frame frame)
    {
        if (!frame.TryGet<Transform2D>(target, out var followed) || !frame.TryGet<Transform2D>(self, out var own)) return;

        own.Value.Position = followed.Value.Position;
        if (updateRotation) own.Value.Rotation = followed.Value.Rotation;
    }
}
