/*
 * Filters injected assets, passing on only those whose id finds a `CharacterData`.
 * `InjectAssetSystem` adds the asset to the frame before it signals, so the lookup here can find
 * it.
 */
namespace Gorvash.Sim;

/// <summary>Tells the joining rules when an injected asset is a player's hero.</summary>
public sealed class DynamicAssetsSystem : SignalSystem, ISignalOnDynamicAssetInjected
{
    public void OnDynamicAssetInjected(Frame frame, QStringUtf8_27 id, PlayerRef playerRef)
    {
        // An injected `Map` ends here without a further signal.
        if (frame.TryFindDynamic<CharacterData>(id, out _)) frame.Signals.OnPlayerAssetDataReceived(id, playerRef);
    }
}

public interface ISignalOnDynamicAssetInjected : ISignal
{
    void OnDynamicAssetInjected(Frame frame, QStringUtf8_27 id, PlayerRef playerRef);
}

public interface ISignalOnPlayerAssetDataReceived : ISignal
{
    void OnPlayerAssetDataReceived(Frame frame, QStringUtf8_27 dataId, PlayerRef playerRef);
}
