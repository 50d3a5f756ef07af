/*
 * Singleton that pairs the running match timer with a reference to its data asset.
 */
namespace Gorvash.Sim;

/// The match clock.
[FrameData(829)]
public partial struct MatchTimer : ISingleton
{
    public AssetRef<MatchTimerData> data;
    public Timer timer;
}
