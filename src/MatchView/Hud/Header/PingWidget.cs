using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Shows the round-trip time to the relay. Hidden until the first `Refresh`, since a local match has no relay.</summary>
public sealed class PingWidget : Component
{
    public const int MEDIUM_QUALITY_THRESHOLD = 100, LOW_QUALITY_THRESHOLD = 150;

    [Assigned] internal Image PingImage = null!;
    [Assigned] internal Label PingLabel = null!;

    int? _shown;

    /// <summary>Shows a round-trip time. Null means that the connection is silent.</summary>
    public void Refresh(int? milliseconds)
    {
        if (milliseconds == _shown && Node.Active) return;
        _shown = milliseconds;
        Node.Active = true;
        PingLabel.Text = milliseconds is null ? "…" : $"{milliseconds} ms";
        PingImage.Colour = PingLabel.Colour = milliseconds switch
        {
            null => Theme.Coral,
            >= LOW_QUALITY_THRESHOLD => Theme.Coral,
            >= MEDIUM_QUALITY_THRESHOLD => Theme.Coins,
            _ => Theme.Gain,
        };
    }
}
