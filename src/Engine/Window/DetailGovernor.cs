namespace Gorvash.Engine;

/// Lowers the detail for good when most pictures are slow. A few slow ones, as when a scene loads, don't count.
sealed class DetailGovernor
{
    const float SlowMs = 25;
    const int Patience = 12;

    int slowLead;

    public Detail Detail { get; private set; }

    public void Note(float pictureMs)
    {
        slowLead = Math.Max(0, slowLead + (pictureMs > SlowMs ? 1 : -1));
        if (slowLead >= Patience) Detail = Detail.Low;
    }
}
