namespace Gorvash.Menus;

/// <summary>What the two screens after a match have in the same place, so that one leads into the other.</summary>
static class AfterMatchPieces
{
    const float SecondsBetweenPanels = .08f;

    public static Place MainButton => Place.At(1412, 904, 460, 136);

    public static Node Hero(out CharacterDisplayerWidget hero) => new("Hero") {
        Backdrops.Rays(Place.Left(1300, 1300).Pivoted(.5f, .5f).Moved(392, 0), Theme.Sky),
        Displayers.OnPodium(Place.At(142, 736, 500, 194), toySize: 696, spins: true).As(out hero),
    };

    /// <summary>Panels rise one after another.</summary>
    public static Node Risen(this Node panel, int turn) => panel.With(new Arrival(up: -24) { Delay = turn * SecondsBetweenPanels });
}
