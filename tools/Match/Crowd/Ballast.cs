namespace Gorvash.Match;

/// An asset that takes several ticks to arrive, so that snapshots are also taken with parts half received.
public static class Ballast
{
    public static void Send(Session session)
    {
        var dice = new RNGSession(1);
        var asset = new Map { StaticColliders = [.. Enumerable.Range(0, 3500).Select(_ => Wall())] };
        AssetInjectionUtility.InjectAsset(session, 0, "Ballast", AssetInjectionUtility.SerializeAsset(asset));

        StaticCollider Wall() => new() { Name = $"{dice.Next(0, int.MaxValue)}" };
    }
}
