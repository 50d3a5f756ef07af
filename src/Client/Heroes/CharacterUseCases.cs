using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Actions of the hero screens: changing skins, buying skills, and checking whether a hero can level up.</summary>
public sealed class CharacterUseCases(
    GorvashCharacterSystem heroes,
    PlayerResourcesService resources,
    GorvashGameStaticModel game,
    CallFactory calls,
    IMessageBus bus)
{
    /// <summary>The last skin that the server has accepted for each hero. The selected skin can be several choices ahead of it.</summary>
    readonly Dictionary<GorvashCharacterController, string> _agreedSkins = [];

    /// <summary>The hero wears the skin at once, and takes it off again if the server refuses. Both callbacks get the skin's id.</summary>
    public void SelectSkinForCharacter(string heroId, string skinId, Action<string>? onSuccess = null, Action<string>? onError = null)
    {
        if (Find(heroId) is not { } hero) return;
        if (game.skins.Find(skinId) is null)
        {
            Log.Error("#CHARACTER USER CASES# Couln't find skin " + heroId);
            return;
        }

        _agreedSkins.TryAdd(hero, hero.Model.SelectedSkin);
        hero.Model.SelectSkin(skinId);
        calls.Send<CallSelectSkin>(call => (call.CharacterId, call.SkinId) = (heroId, skinId), Accepted, Refused);

        void Accepted(CallBase call)
        {
            _agreedSkins[hero] = skinId;
            onSuccess?.Invoke(skinId);
            bus.Notify(new OnCharacterSkinSelected(heroId, skinId));
        }

        void Refused(CallBase call)
        {
            if (hero.Model.SelectedSkin == skinId) hero.Model.SelectSkin(_agreedSkins[hero]);
            onError?.Invoke(skinId);
        }
    }

    public void UnlockCharacterSkillNode(string heroId, string nodeId, Action<string>? onSuccess = null, Action<string>? onFail = null)
    {
        if (Find(heroId) is { } hero) hero.SkillTree.UnlockNode(nodeId, onSuccess, onFail);
        else onFail?.Invoke("Character not found");
    }

    /// <summary>Returns whether the hero can get its next level now, by tokens and currencies. All screens use this method.</summary>
    public bool IsUpgradeable(GorvashCharacterController hero) =>
        hero is { Model.IsUnlocked: true, TokenEntity.CanLevelUp: true } && CanUpgradeCharacter(hero.Id);

    /// <summary>Returns whether the player has the currencies for the hero's next level. `IsUpgradeable` checks the tokens too.</summary>
    public bool CanUpgradeCharacter(string heroId) =>
        Find(heroId) is { } hero && hero.GetPriceForLevel(hero.Level).All(cost => resources.CanAfford(cost.Resource, cost.Amount));

    GorvashCharacterController? Find(string heroId)
    {
        var hero = heroes.FindCharacterById(heroId);
        if (hero is null) Log.Error("#CHARACTER USER CASES# Couln't find charcater " + heroId);
        return hero;
    }
}

sealed class CallSelectSkin(CallContext context) : CallSessionBinded(context, Wire.SetSkin.Path)
{
    public string CharacterId { set => AddParameter(Wire.SetSkin.Hero, value); }

    public string SkinId { set => AddParameter(Wire.SetSkin.Skin, value); }
}
