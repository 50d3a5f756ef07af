using Gorvash.Client;

namespace Gorvash.Menus;

sealed class EloRangeSummaryMenuView : GorvashMenuView, ISumsUpMatch
{
    const float CountSeconds = 1, UnderdogRevealSeconds = .6f;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly UIParticlesEffectsUseCases _particles = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal EloRangePlateWidget Plate = null!;
    [Assigned] internal Node EloSummary = null!, PartyInfo = null!, Underdog = null!;
    [Assigned] internal Label Obtained = null!, Amount = null!, UnderdogBonus = null!;
    [Assigned] internal BarFilling Bar = null!;
    [Assigned] internal GorvashButton ContinueButton = null!;
    EloRangeSummaryMenuUIModel _model = null!;
    Sequence? _counting;
    int _shownElo;

    public bool IsPlayingSequences => _counting is not null;

    public void SetData(EloRangeSummaryMenuUIModel model)
    {
        Stop();
        _model = model;
        EloSummary.Active = !model.HasPlayedWithParty;
        PartyInfo.Active = model.HasPlayedWithParty;
        Hero.ShowRender(model.HeroSkinID, model.NewElo > model.PreviousElo ? ToyMood.Cheering : ToyMood.Idle);
        _sounds.PlaySound(model.HeroSkinID, eCharacterSound.LevelUp);

        Plate.SetData(model.EloRangePlateUIModel(model.PreviousElo));
        RefreshProgressBarWithNewValues(model.PreviousElo);
        SetObtainedTrophiesLabel(model.PreviousElo);
        Underdog.Active = model.IsUnderdog;
        UnderdogBonus.Text = MoneyUtils.ToReadableMoneyDelta(model.UnderdogEloObtained);
    }

    /// <summary>Counts the trophies for the player's position first. Then the underdog's bonus flies in and is added.</summary>
    public void PlayEloAnimation()
    {
        Stop();
        _counting = Node.Sequence();
        if (_model.EloBeforeBonus != _model.PreviousElo)
            _counting
                .Append(DoProgressBarFromPreviousToNew(_model.PreviousElo, _model.EloBeforeBonus, CountTo))
                .Join(DoProgressBarFromPreviousToNew(_model.PreviousElo, _model.EloBeforeBonus, SetObtainedTrophiesLabel));
        if (_model.IsUnderdog)
            _counting
                .Append(Underdog.Punch(.25f, UnderdogRevealSeconds))
                .Append(_particles.ShowParticleExplosion("CUPS_EXPLOSION", UnderdogBonus.Node))
                .Join(_particles.AddParticleAnimated("CUPS_TO_TARGET", UnderdogBonus.Node, Obtained.Node))
                .Join(DoProgressBarFromPreviousToNew(_model.EloBeforeBonus, _model.NewElo, CountTo))
                .Join(DoProgressBarFromPreviousToNew(_model.EloBeforeBonus, _model.NewElo, SetObtainedTrophiesLabel));
        _counting.AppendCallback(() => _counting = null);
    }

    public void SkipSequence()
    {
        Stop();
        CountTo(_model.NewElo);
        SetObtainedTrophiesLabel(_model.NewElo);
    }

    public override void OnAndroidBackButtonClicked() => ContinueButton.Invoke();

    protected override void PostHide()
    {
        Stop();
        Hero.ReleaseRender();
    }

    Tween DoProgressBarFromPreviousToNew(int from, int to, Action<int> show) =>
        Node.Tween(CountSeconds, share => show((int)MathF.Round(float.Lerp(from, to, share))));

    void CountTo(int elo)
    {
        if (elo == _shownElo) return;

        _sounds.PlaySound(elo > _shownElo ? eUISound.CollectTrophies : eUISound.LoseTrophies);
        var standing = RefreshProgressBarWithNewValues(elo);

        // An underdog's bonus can bring the hero back into the league that the count has just left. The bar stays empty meanwhile.
        if (standing.RankLevel == _model.EloRangePlateUIModel(_model.NewElo).RankLevel) Plate.TryPlayAnimation(standing);
        if (standing.RankLevel < Plate.Model.RankLevel) Bar.Value = 0;
    }

    HeroProgressUIModel RefreshProgressBarWithNewValues(int elo)
    {
        var standing = _model.EloRangePlateUIModel(_shownElo = elo);
        Amount.Text = elo.ToDotSeparated();
        Bar.Value = standing.IsMaxRank ? 1 : standing.RankProgress;
        return standing;
    }

    void SetObtainedTrophiesLabel(int elo)
    {
        Obtained.Text = MoneyUtils.ToReadableMoneyDelta(elo - _model.PreviousElo);
        Obtained.Colour = MoneyUtils.ColourOfDelta(elo - _model.PreviousElo);
    }

    void Stop()
    {
        _counting?.Kill();
        _counting = null;
    }
}
