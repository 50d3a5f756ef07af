using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

sealed class CharacterSkinLoader : Component
{
    [Inject] readonly SkinTemplates _skins = null!;

    /// In place of a skin that is missing comes the hero's usual one, or else a placeholder.
    public SkinViewData LoadSkin(string characterId, string skinId, Node container)
    {
        if (!_skins.Has(skinId))
        {
            Log.Error($"Skin {skinId} not found!!!");
            string usual = HeroToy.Of(characterId).DefaultSkinId;
            if (_skins.Has(usual)) skinId = usual;
        }
        return container.Add(_skins.Make(skinId)).Require<SkinViewData>();
    }
}
