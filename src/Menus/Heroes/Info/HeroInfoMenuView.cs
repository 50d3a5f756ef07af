using System.Numerics;

namespace Gorvash.Menus;

sealed record HeroInfoUIModel(
    string HeroName, string SkinId, bool IsUnlocked, HeroProgressUIModel HeroProgressModel, HeroStatsUIModel Stats)
{
    public required string Lore { get; init; }
    public required string ArchetypeName { get; init; }
    public required string? ArchetypeIcon { get; init; }
    public required BaseArsenalUIModel BaseArsenal { get; init; }
    public required HeroLockState? HeroLockState { get; init; }
    public bool HasQuests { get; init; }
    public bool IsPremiumPassUnlocked { get; init; }
}

sealed class HeroInfoMenuView : GorvashMenuView
{
    /// <summary>Distance from the middle of the stage to the middle of the area that the skill tree leaves free.</summary>
    const float HeroShift = -644;

    /// <summary>The hero's scale beside the skill tree. At full size, the widest heroes would be cut off.</summary>
    const float AsideScale = .9f;

    [Assigned] internal Label Name = null!, Archetype = null!, Lore = null!;
    [Assigned] internal IconWidget ArchetypeIcon = null!;
    [Assigned] internal BaseArsenalWidget Arsenal = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal HeroProgressWidget Progress = null!;
    [Assigned] internal HeroStatsWidget Stats = null!;
    [Assigned] internal GorvashButton InfoButton = null!, SkillTreeButton = null!, SkinsButton = null!, QuestButton = null!;
    [Assigned] internal GorvashButton SelectButton = null!, PassButton = null!;
    [Assigned] internal BuyButtonBasic UnlockButton = null!;
    [Assigned] internal HeroLockWidget Lock = null!;
    [Assigned] internal Node Limelight = null!;
    [Assigned] internal CanvasGroup Blocks = null!;

    public void SetData(HeroInfoUIModel model)
    {
        Name.Text = model.HeroName;
        Lore.Text = model.Lore;
        Archetype.Text = model.ArchetypeName;
        ArchetypeIcon.Load(model.ArchetypeIcon);
        Arsenal.SetData(model.BaseArsenal);
        Hero.ShowRender(model.SkinId);
        Progress.SetData(model.HeroProgressModel);
        Stats.SetData(model.Stats);

        SelectButton.Node.Active = SkillTreeButton.Node.Active = model.IsUnlocked;
        QuestButton.Node.Active = model.HasQuests;
        Lock.Node.Active = !model.IsUnlocked;
        Lock.SetData(model.HeroLockState);
        PassButton.Node.Active = model is { HeroLockState.GorvashPassIndex: not null, IsPremiumPassUnlocked: false };
        UnlockButton.Node.Active = model.HeroLockState?.HeroRoadUnlockCost is not null;
        if (model.HeroLockState?.HeroRoadUnlockCost is { } cost) UnlockButton.SetData([cost]);
    }

    public void PlayUpgradeAnimation(IEnumerable<int> raisedRows)
    {
        Stats.PlayUpgradeAnimation(raisedRows);
        Hero.Cheer();
    }

    /// <summary>Moves the hero aside for the skill tree and fades everything else out, or reverses that.</summary>
    public void AnimationToSkillsMenu(bool aside)
    {
        var rect = Limelight.Rect;
        var goal = new Vector2(aside ? HeroShift : 0, 0);
        Limelight.KillTweens();
        Limelight.Sequence()
            .Append(Limelight.Tween(() => rect.Position, at => rect.Position = at, goal, SkillsMenuUIAnimation.ShiftDuration))
            .Join(Limelight.TweenScale(aside ? AsideScale : 1, SkillsMenuUIAnimation.ShiftDuration))
            .Join(Blocks.TweenFade(aside ? 0 : 1, SkillsMenuUIAnimation.ShiftDuration));
    }

    protected override void PostHide() => Hero.ReleaseRender();
}
