using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>A league's badge and name. A promotion shows a burst of particles, and a demotion shakes the badge.</summary>
sealed class EloRangePlateWidget : PooledWidget<HeroProgressUIModel>
{
    const float ChangeSeconds = .6f;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly UIParticlesEffectsUseCases _particles = null!;
    [Assigned] internal IconWidget Badge = null!;
    [Assigned] internal Label Name = null!;
    [Assigned] internal Node Promotion = null!;

    public override void RefreshData()
    {
        Badge.Load(Model.Rank.Icon);
        Name.Text = Model.RankName;
        Name.Colour = Model.Rank.NameColour;
        Promotion.Active = false;
    }

    public void TryPlayAnimation(HeroProgressUIModel standing)
    {
        if (standing.RankLevel == Model.RankLevel) return;

        var rises = standing.RankLevel > Model.RankLevel;
        SetData(standing);
        Promotion.Active = rises;
        _sounds.PlaySound(rises ? eUISound.EloRangeUp : eUISound.EloRangeDown);
        if (rises) _particles.ShowParticleExplosion("CUPS_EXPLOSION", Badge.Node).Join(Badge.Node.Punch(.4f, ChangeSeconds));
        else Badge.Node.Shake(ChangeSeconds, new(16, 4, 0));
    }
}
