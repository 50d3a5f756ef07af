using Gorvash.Client;
using Gorvash.Economy;
using static Gorvash.Menus.eTutorial;

namespace Gorvash.Menus;

// When each tutorial of the lobby is due, in the order in which most players meet them.

/// <summary>Started only by the first match's graph. If the player quits during it, it counts as completed after another match.</summary>
sealed class TutorialMainMenuController(TutorialMomentService moment) : TutorialController(TUTORIAL_MAIN_MENU)
{
    public override bool ShouldStart => true;

    public override bool ShouldBeCompleted => moment.MatchesPlayed > 0;
}

sealed class TutorialEloRewardsController(TutorialMomentService moment, EloRewardsSystem road) : LobbyTutorial(TUTORIAL_ELO_REWARDS, moment)
{
    public override bool IsDue => Moment.MatchesPlayed >= 1;

    public override bool ShouldBeCompleted => road.GetEloRewards().Any(road.IsClaimed);
}

/// <summary>Leads to the hero road. Counts as completed if the player has been there or has unlocked Zodo.</summary>
sealed class TutorialEsenceController(
    TutorialMomentService moment, IWallet wallet, GorvashTutorialProgressService progress, GorvashCharacterSystem heroes)
    : LobbyTutorial(TUTORIAL_ESENCE, moment)
{
    public override bool IsDue => wallet.GetAmount(eResource.ESSENCE) > 0;

    public override bool ShouldBeCompleted => progress.IsCompleted($"{TUTORIAL_HERO_ROAD}") || IsZodoAwake;

    bool IsZodoAwake => heroes.FindCharacterById(TutorialNewCharacterController.Zodo) is { Model.IsUnlocked: true };
}

sealed class TutorialHeroRoadController(TutorialMomentService moment, HeroRoadMenuController road) : TutorialController(TUTORIAL_HERO_ROAD)
{
    public override bool ShouldStart =>
        road is { IsVisible: true, Menu.HasFocus: true } && moment is { IsInCompany: false, IsInTrouble: false };
}

/// <summary>Starts when the player first opens the season pass. Not needed if a reward of it was claimed.</summary>
sealed class TutorialGorvashPassController(TutorialMomentService moment, SeasonPassMenuController pass, SeasonPassMenuUIService season)
    : TutorialController(TUTORIAL_GORVASH_PASS)
{
    public override bool ShouldStart => pass is { IsVisible: true, Menu.HasFocus: true } && moment.IsFree;

    public override bool ShouldBeCompleted => season.HasClaimedAnyRewards;
}

/// <summary>Leads to the shop's daily gift. Once a gift has expired, the tutorial waits for the next one.</summary>
sealed class TutorialShopController(TutorialMomentService moment, OffersSystem offers) : LobbyTutorial(TUTORIAL_SHOP, moment)
{
    public override bool IsDue => Moment.MatchesPlayed >= 2 && Gifts.Any(offers.CanBePurchased);

    public override bool ShouldBeCompleted => !Gifts.Any();

    IEnumerable<OfferDynamicModel> Gifts =>
        offers.Offers.Values.Where(offer => offer.VisualType == OfferVisualTypes.Daily && !offer.Purchased);
}

/// <summary>Leads to a skill of Diz once the player can pay for it. Counts as completed if any hero has learnt a skill.</summary>
sealed class TutorialSkillTreeController(TutorialMomentService moment, GorvashCharacterSystem heroes, IWallet wallet)
    : LobbyTutorial(TUTORIAL_SKILL_TREE, moment)
{
    public override bool IsDue => Moment.MatchesPlayed >= 3 && FirstSkills.Any(skill => skill.Price <= wallet.GetAmount(eResource.MONEY));

    public override bool ShouldBeCompleted => heroes.GetCharacters().Any(hero => hero.SkillTree.Nodes.Any(node => node.IsUnlocked));

    IEnumerable<GameSkillNodeStaticModel> FirstSkills =>
        from node in heroes.FindCharacterById("HERO_DIZ")?.SkillTree.Nodes ?? []
        where node is { HasParentNode: false, StaticModel.characterLevel: 1 }
        select node.StaticModel;
}

sealed class TutorialLevelUpController(TutorialMomentService moment, GorvashCharacterSystem heroes, CharacterUseCases useCases)
    : LobbyTutorial(TUTORIAL_LEVEL_UP, moment)
{
    public override bool IsDue => heroes.GetCharacters().Any(useCases.IsUpgradeable);

    public override bool ShouldBeCompleted => heroes.GetCharacters().Any(hero => hero.Level > 1);
}

sealed class TutorialNewCharacterController(TutorialMomentService moment, GorvashCharacterSystem heroes, CharacterSelectedService selection)
    : LobbyTutorial(TUTORIAL_NEW_CHARACTER, moment)
{
    public const string Zodo = "HERO_ZODO";

    public override bool IsDue => heroes.FindCharacterById(Zodo) is { Model.IsUnlocked: true };

    public override bool ShouldBeCompleted => selection.GetCharacterSelected().Id == Zodo;
}

sealed class TutorialMainMenuOnboardingController(TutorialMomentService moment, ILobbyProgress progress)
    : TutorialController(TUTORIAL_MAIN_MENU_02)
{
    public override bool ShouldStart => progress.HasCompletedOnboarding;

    public override bool ShouldBeCompleted => moment.MatchesPlayed > 0;
}
