/*
 * Passes each controller's tick on to its own Update, which does the work.
 */
namespace Gorvash.Sim;

/// Altered states wear off.
public sealed class AlteredStatesSystem : GameplaySystem<AlteredStatesController>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AlteredStatesController controller) => controller.Update(frame);
}
