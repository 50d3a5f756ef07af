namespace Gorvash.Menus;

/// <summary>Builds the common parts of lobby entries, so that they look alike.</summary>
static class LobbyPieces
{
    public static Node ButtonFor(LobbyPlace place) => place switch
    {
        LobbyPlace.Heroes or LobbyPlace.Skins or LobbyPlace.Codex or LobbyPlace.Quests or LobbyPlace.Shop or LobbyPlace.Ranking =>
            Buttons.Tile($"{place}", IconOf(place), $"UI_LOBBY_{place}".ToUpperInvariant(), Place.Fill),
        LobbyPlace.Settings or LobbyPlace.Friends or LobbyPlace.Chat or LobbyPlace.News =>
            Buttons.Icon($"{place}", IconOf(place), face: null, Place.Within(8)),
        LobbyPlace.HeroQuests => Buttons.Icon($"{place}", "icon_quests", Theme.Violet, Place.Fill),
        LobbyPlace.LeaveParty => Buttons.Tile($"{place}", "icon_leave", "UI_PARTY_LEAVE", Place.Fill),
        LobbyPlace.QuickChat => Buttons.Tile($"{place}", "icon_phrases", "UI_PARTY_SAY", Place.Fill),
        LobbyPlace.Profile => Buttons.Clear($"{place}", Place.Fill),
        _ => throw new InvalidOperationException($"The lobby's place {place} has no usual button. Its entry has to override Build."),
    };

    /// <summary>Builds a button with a picture, a title and a progress bar, for the hero road, season pass and trophy road.</summary>
    public static Node ProgressPanel(LobbyPlace place, Node picture, Colour colour, out Label title, out ProgressBarWidget bar)
    {
        var line = Place.Top(40).Inset(36, 8) with { SizeDelta = new(-112, 40) };
        var trough = Place.Bottom(Theme.Bar.Height).Inset(36, 12) with { SizeDelta = new(-112, Theme.Bar.Height) };
        return Buttons.Card($"{place}", Theme.Panel, Place.Fill,
            new Node("Picture", Place.Left(68, 68).Inset(12, 0)) { picture },
            Bars.Progress("Bar", Theme.Bar, colour, trough).As(out bar),
            Panels.Row("Words", line, gap: 8).Holding(
                Labels.Blank("Title", Theme.Small, Place.Item(0, 40).Flexible(), Align.Left).As(out title),
                Labels.Blank("Numbers", Theme.Small, Place.Item(Place.Hug, 40), Align.Right, Theme.Secondary).As(out bar.ProgressLabel)));
    }

    static string IconOf(LobbyPlace place) => $"icon_{place}".ToLowerInvariant();
}
