namespace Gorvash.Menus;

/// <summary>Tells whether the player owns the season pass, which gilds the name.</summary>
interface ISeasonPassOwner
{
    bool IsPremiumPassUnlocked { get; }
}

sealed record UserProfileUIModel(string UserName, int TrophiesAmount, LeagueVisualSettings League, bool HasSeasonPass);

/// <summary>A player's league, name and trophies, on glass that is 96 high and as wide as the name needs.</summary>
sealed class UserProfileWidget : PooledWidget<UserProfileUIModel>
{
    [Assigned] internal IconWidget League = null!;
    [Assigned] internal TextConditionalGradient UserName = null!;
    [Assigned] internal Label Trophies = null!;

    public static Node Layout(Place place)
    {
        var plate = new UserProfileWidget();
        return Panels.Glass("NamePlate", place, gap: 8, padding: 12).With(plate).Holding(
            Pictures.Named(null, Place.Item(92, 92)).As(out plate.League),
            Panels.Column("Words", Place.Item(Place.Hug, 80), gap: 0, Align.Left).Holding(
                Labels.PlayerName(Theme.Label, Place.Item(Place.Hug, 40), Align.Left).As(out plate.UserName),
                Panels.Row("Trophies", Place.Item(Place.Hug, 40), gap: 6).Holding(
                    Pictures.Icon("currency_trophy", 30),
                    Labels.Blank("Amount", Theme.Label, Place.Item(Place.Hug, 40)).As(out plate.Trophies))),
            new Node("Gap", Place.Item(8, 8)));
    }

    public override void RefreshData()
    {
        League.Load(Model.League.Icon);
        UserName.SetGradient(Model.UserName, Model.HasSeasonPass);
        Trophies.Text = Model.TrophiesAmount.ToDotSeparated();
    }
}
