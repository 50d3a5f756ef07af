/*
 * Switches invincibility on without a time limit, and off at once or after a delay that Tick
 * counts down.
 */
namespace Gorvash.Sim;

public partial struct Invincibility
{
    /// Lasts until somebody ends it.
    public void Activate()
    {
        DeactivationDelayTimer.Reset();
        // Keeps Tick from counting down until DeactivateWithDelay resumes the timer.
        DeactivationDelayTimer.Pause();
        IsActive = true;
    }

    public void DeactivateInstantly()
    {
        DeactivationDelayTimer.Reset();
        IsActive = false;
    }

    public void DeactivateWithDelay(FP delay)
    {
        DeactivationDelayTimer.SetMaxTime(delay);
        DeactivationDelayTimer.Resume();
    }

    public void Tick(Frame frame)
    {
        // There is nothing to count down without an active invincibility.
        if (!IsActive || DeactivationDelayTimer.HasFinished) return;

        DeactivationDelayTimer.Tick(frame);
        if (DeactivationDelayTimer.HasFinished) DeactivateInstantly();
    }
}
