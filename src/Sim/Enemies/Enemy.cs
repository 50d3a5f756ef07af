namespace Gorvash.Sim;

/// An enemy: its enemy data id and AI asset.
[FrameData(757)]
public partial struct Enemy : IComponent
{
    /// The enemy's AI data asset.
    public AssetRef<AIData> AI;
    /// Id of its enemy data asset.
    public QStringUtf8_27 DataId;
}
