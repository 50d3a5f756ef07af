using Gorvash.Engine;

namespace Gorvash.MatchView;

/// Attack visuals by the name that the attack's prototype gives, each with an `AttackViewData` at its root.
sealed class AttackTemplates : Catalogue<Node>
{
    public AttackTemplates() : base("attack visual", HeroAttacks.Placeholder.Visual)
    {
        foreach (var look in AttackLook.All) Add(look.Id, () => look.Visual().WithSoundOf(look.Id));
        foreach (var look in FoeAttackLooks.All) Add(look.Id, () => look.Visual().WithSoundOf(look.Id));
    }
}
