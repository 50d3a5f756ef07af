using Gorvash.Engine.World;

namespace Gorvash.Workshop.Shaders;

/// While it is on, the picture of the camera on its node goes through a file of content/shaders.
sealed class CameraImageEffect(string effectMaterial) : Component
{
    [Inject] readonly ContentFiles _files = null!;

    protected override void OnEnabled() =>
        Node.Require<Camera>().Effect = new ImageEffect(File.ReadAllText(_files.PathOf($"shaders/{effectMaterial}.glsl")));

    protected override void OnDisabled() => Node.Get<Camera>()?.Effect = null;
}
