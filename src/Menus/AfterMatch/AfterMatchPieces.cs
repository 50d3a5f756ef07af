namespace Gorvash.Menus;

/// <summary>Parts that both screens after a match show at the same place, so that nothing jumps when one follows the other.</summary>
static class AfterMatchPieces
{
    const float SecondsBetweenPanels = .08f;

    public static Place MainButton => Place.At(1412, 904, 460, 136);

    public static Node Hero(out CharacterDisplayerWidget hero) => new("Hero") {
        Backdrops.Rays(Place.Left(1300, 1300).Pivoted(.5f, .5f).Moved(392, 0), Theme.Sky),
        Displayers.OnPodium(Place.At(142, 736, 500, 194), toySize: 696, spins: true).As(out hero),
    };

    /// <summary>Lets a panel rise into its place when the screen opens. Panels start one after another, in the order of `turn`.</summary>
    public static Node Risen(this Node panel, int turn) => panel.With(new Arrival(up: -24) { Delay = turn * SecondsBetweenPanels });
}
