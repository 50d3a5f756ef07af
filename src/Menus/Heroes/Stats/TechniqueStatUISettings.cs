namespace Gorvash.Menus;

static class TechniqueStatUISettings
{
    public static StatUISettings GetSettings(eTechnique row) => row switch
    {
        eTechnique.DAMAGE => GorvashStatUISettings.GetSettings(Sim.EStatType.DefinitiveAttackDamage),
        eTechnique.BUFF_DAMAGE => GorvashStatUISettings.GetSettings(Sim.EStatType.AutoAttackDamage),
        eTechnique.LIFE_STEAL => GorvashStatUISettings.GetSettings(Sim.EStatType.AutoAttackLifeSteal),
        eTechnique.BUFF_SPEED => GorvashStatUISettings.GetSettings(Sim.EStatType.MaxSpeed),
        eTechnique.BUFF_REDUCTION_ATTACK_TIME => new("icon_skill_time", Theme.Sky),
        eTechnique.RECOIL => new("icon_skill_fist", Theme.Cream),
        eTechnique.PUDDLE_DURATION => new("icon_burn", Theme.Coins),
        eTechnique.DEBUFF_DURATION => new("icon_cold", Theme.Sky),
        _ => new("icon_clock", Theme.Sky),
    };
}
