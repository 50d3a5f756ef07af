/*
 * Sets the tree's target frame rate on creation, 60 unless given.
 */
namespace Gorvash.Workshop.Shell;

sealed class SetupTargetFrameRate(int frameRate = 60) : Component
{
    protected override void OnCreated() => Tree.TargetFrameRate = frameRate;
}
