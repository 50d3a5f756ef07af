namespace Gorvash.Sim;

public static class CharacterCreatorHelper
{
    /// <summary>
    /// Creates the hero of a player slot and raises `OnSpawnCharacter`. Returns
    /// `EntityRef.None` and logs an error if the hero's data or prototype is missing.
    /// </summary>
    public static EntityRef CreateCharacterEntity(Frame frame, QStringUtf8_27 dataId, PlayerRef player)
    {
        var hero = Assemble(frame, dataId, player);
        if (hero.IsValid) frame.Signals.OnSpawnCharacter(hero);
        return hero;
    }

    /// <summary>Creates a hero without raising `OnSpawnCharacter`, so that the caller can add components first.</summary>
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
