using Autofac;
using Gorvash.Client.Meta;

namespace Gorvash.Robot;

/// A hero gains a level and two skills, and still has them after a restart.
sealed class HeroesJourney() : SoloJourney("heroes")
{
    protected override async Task Walk(Player player)
    {
        await player.Press("Heroes");
        await player.Press("Sort");
        await player.See("League");
        await player.Press("HERO_DIZ_CARD");

        await player.Press("Improve");
        await player.WaitFor("TechniqueDetailsMenu");
        await player.Press("Improve");
        await player.WaitFor("HeroInfoMenu");

        await player.Press("SkillTree");
        await player.Press("NODE_DIZ_SAND");
        await player.See("Needs the skill above");
        await player.Press("BesideSkill");
        foreach (var node in new[] { "NODE_DIZ_EDGE", "NODE_DIZ_REACH" })
        {
            await player.Press(node);
            await player.Press("Buy");
        }

        await player.Until(() => Selected(player).Loadout.SkillIds.Count() == 2, "the second skill");
        await player.WaitFor("SkillsMenu");
        await player.Back();
        await player.Press("Select");
        await player.WaitFor(Screens.Lobby);

        await player.KillAndRestart();
        await player.GoToLobby();
        var hero = Selected(player);
        player.Expect(hero.Level == 2, "the hero to be at level 2");
        player.Expect(hero.Loadout.SkillIds.SequenceEqual(["TALENT_EDGE", "TALENT_REACH"]), "the hero to take both skills into a match");
    }

    static GorvashCharacterController Selected(Player player) =>
        player.Machine.Client.Resolve<CharacterSelectedService>().GetCharacterSelected();
}
