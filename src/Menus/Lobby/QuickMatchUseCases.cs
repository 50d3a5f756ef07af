using Gorvash.MatchView;

namespace Gorvash.Menus;

/// From the lobby into one match on this machine, and back.
sealed class QuickMatchUseCases(GorvashUISystem uiSystem, MainMenuUIService lobby, Scene scene, QuickMatchSettings? options = null)
{
    int _played;

    public void Play() => uiSystem.HideMainMenu(() =>
    {
        var given = options ?? new QuickMatchSettings();
        var settings = given with { Hero = lobby.GetCharacterSelected(), Seed = unchecked(given.Seed + _played++) };

        var node = new Node("QuickMatch");
        uiSystem.DisableUI();
        scene.Add(node.With(new QuickMatch { Settings = settings, Left = () => Return(node) }));
    });

    void Return(Node match)
    {
        match.Destroy();
        uiSystem.EnableUI();
        uiSystem.ShowMainMenu();
    }
}
