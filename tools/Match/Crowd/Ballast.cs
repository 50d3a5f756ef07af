namespace Gorvash.Match;

/// An asset that takes several ticks to arrive, so that snapshots are also taken with parts half received.
public static class Ballast
{
    public static void Send(Session session)
    {
        var dice = new RNGSession(1);
        var asset = new ScheduleIdsData { ScheduleIds = [.. Enumerable.Range(0, 4000).Select(_ => new QStringUtf8_27($"{dice.Next(0, int.MaxValue)}"))] };
        AssetInjectionUtility.InjectAsset(session, 0, "Ballast", AssetInjectionUtility.SerializeAsset(asset));
    }
}
