using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// A hero beside the player's record of it, which is read afresh each time. Without one the hero is locked and in its default skin.
public sealed class GorvashCharacterModel(GorvashCharacterStaticModel staticModel, GorvashGameDynamicModel records)
{
    public GorvashCharacterStaticModel StaticModel => staticModel;

    public string Id => staticModel.Id;

    public bool IsUnlocked => Record?.Unlocked ?? false;

    /// The hero's own trophies.
    public int Elo => Record?.Elo ?? 0;

    public string SelectedSkin => Record?.SelectedSkinId ?? staticModel.DefaultSkin ?? "";

    GameGorvashCharacterDynamicModel? Record => records.GorvashCharacters.GetValueOrDefault(Id);

    /// Here alone; `CharacterUseCases` also tells the server.
    public void SelectSkin(string skinId) => Record?.SelectedSkinId = skinId;
}
