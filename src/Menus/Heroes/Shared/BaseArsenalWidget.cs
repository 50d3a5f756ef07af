namespace Gorvash.Menus;

sealed record BaseArsenalUIModel(string HeroId, string? PassiveIcon);

/// <summary>A hero's passive, attack and ultimate. The whole panel is a button.</summary>
sealed class BaseArsenalWidget : PooledWidget<BaseArsenalUIModel>
{
    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal IconWidget PassiveIcon = null!, AttackIcon = null!, UltimateIcon = null!;

    public static Node Layout(float left, float top)
    {
        var widget = new BaseArsenalWidget();
        return new Node("BaseArsenal", Place.At(left, top, 496, 308)) { widget }.Holding(
            Buttons.Card("Arsenal", Theme.Panel, Place.Fill,
                Labels.Plain("UI_HERO_ARSENAL", Theme.Number, Place.At(32, 24, 360, 56), Align.Left),
                Pictures.Named("icon_next", Place.TopRight(44, 44).Inset(24, 30)),
                Technique(0, "UI_HERO_PASSIVE", Theme.Tokens, out widget.PassiveIcon),
                Technique(1, "UI_HERO_ATTACK", Theme.PrizeBlue, out widget.AttackIcon),
                Technique(2, "UI_HERO_ULTIMATE", Theme.PrizeAmber, out widget.UltimateIcon)).As(out widget.Button));
    }

    public override void RefreshData()
    {
        PassiveIcon.Load(Model.PassiveIcon);
        AttackIcon.Load(CharactersUIService.GetBasicTechniqueIconName(Model.HeroId));
        UltimateIcon.Load(CharactersUIService.GetDefinitiveTechniqueIconName(Model.HeroId));
    }

    static Node Technique(int place, string captionKey, Colour tone, out IconWidget icon) =>
        new Node(captionKey, Place.At(20 + 152 * place, 96, 152, 184)).Holding(
            Medallions.Of(Place.TopCentre(128, 128), tone, out icon, rim: Colour.Rgb(0x7767C6)),
            Labels.Plain(captionKey, Theme.Small, Place.Bottom(40), colour: Theme.Secondary));
}
