/*
 * Signals that lead from asset injection to joining: the first follows an added asset, the second
 * only one found as `CharacterData`.
 */
namespace Gorvash.Sim;

public interface ISignalOnDynamicAssetInjected : ISignal
{
    void OnDynamicAssetInjected(Frame frame, QStringUtf8_27 id, PlayerRef playerRef);
}

public interface ISignalOnPlayerAssetDataReceived : ISignal
{
    void OnPlayerAssetDataReceived(Frame frame, QStringUtf8_27 dataId, PlayerRef playerRef);
}

public interface ISignalOnAllPlayerAssetDataReceived : ISignal
{
    void OnAllPlayerAssetDataReceived(Frame frame);
}
