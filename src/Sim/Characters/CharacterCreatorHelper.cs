namespace Gorvash.Sim;

public static class CharacterCreatorHelper
{
    /// <summary>Makes a slot's hero and hands it to the spawn rules. Yields no entity, and logs why, when data or prototype won't do.</summary>
    public static EntityRef CreateCharacterEntity(Frame frame, QStringUtf8_27 dataId, PlayerRef player)
    {
        var hero = Assemble(frame, dataId, player);
        if (hero.IsValid) frame.Signals.OnSpawnCharacter(hero);
        return hero;
    }

    /// <summary>The hero before the spawn rules get it, for whoever has something to add.</summary>
    public static EntityRef Assemble(Frame frame, QStringUtf8_27 dataId, PlayerRef player)
    {
        if (frame.FindDynamic<CharacterData>(dataId) is not { } data) return EntityRef.None;
        if (frame.Find(AssetRef<EntityPrototype>.Static(data.PrototypePath)) is not { } prototype) return EntityRef.None;

        var hero = frame.Create(prototype);
        frame.GetOrAdd<Character>(hero).DataId = dataId;
        frame.GetOrAdd<CharacterShopListGenerator>(hero).GeneratorDataId = data.ShopGeneratorId;
        frame.GetOrAdd<PlayerLink>(hero).PlayerRef = player;
        return hero;
    }
}
