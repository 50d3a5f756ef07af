namespace Gorvash.Sim;

/// Named by the match clock's prototype; the length that counts is the game mode's.
[AssetKind(277)]
public sealed class MatchTimerData : Asset
{
    public FP MatchDuration;
}
