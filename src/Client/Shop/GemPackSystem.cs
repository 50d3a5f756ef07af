using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using static Gorvash.Client.Kernel.ResourceEvent.EType;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Client;

/// <summary>The free packs of gems, each of which comes back some days after it was taken.</summary>
public sealed class GemPackSystem(GorvashGameDynamicModel records, CallFactory calls, ITimeProvider time, IAnalyticsProvider analytics)
    : IGameService
{
    readonly HashSet<string> _beingTaken = [];

    public GameFeature Feature => GameFeature.Offers;

    public void Initialize() => _beingTaken.Clear();

    /// <summary>Returns the seconds until the pack can be taken, or 0. Adds a second, since the server's clock may be behind.</summary>
    public int TimeToWait(InAppStaticModel pack) => Math.Max(0, records.GemPacks.GetValueOrDefault(pack.id) + 1 - time.Time);

    /// <summary>Takes a pack. Does nothing if it isn't available yet.</summary>
    public void Take(InAppStaticModel pack, Action onTaken)
    {
        if (TimeToWait(pack) == 0 && _beingTaken.Add(pack.id)) calls.Send<CallTakeGemPack>(call => call.Id = pack.id, End, End);

        void End(CallTakeGemPack call)
        {
            _beingTaken.Remove(pack.id);
            if (!call.Succeeded) return;

            onTaken();
            analytics.SendEvent(new ResourceEvent(Addition, SHOP_CONTEXT, pack.id, pack.amount1, pack.resource1 ?? ""));
        }
    }

    public void Dispose() => _beingTaken.Clear();
}

sealed class CallTakeGemPack(CallContext context) : CallSessionBinded(context, Wire.TakeGemPack.Path)
{
    public string Id { set => AddParameter(Wire.TakeGemPack.Pack, value); }
}
