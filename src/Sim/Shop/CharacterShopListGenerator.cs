namespace Gorvash.Sim;

/// Which shop-list generator asset builds a hero's relic offers.
[FrameData(677)]
public partial struct CharacterShopListGenerator : IComponent
{
    /// Id of the hero's shop-list generator asset.
    public QStringUtf8_27 GeneratorDataId;
}
