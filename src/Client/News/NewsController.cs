/*
 * Presents one news record to the screens. Texts are looked up at each read and so follow the
 * current language, while visibility changes only in `Tick`.
 */
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// One item of news as the player sees it.
public sealed class NewsController(GorvashNewsStaticModel item, Texts texts)
{
    public string ID => item.Record.id;

    public int StartTime => item.Record.startTimestamp;

    public string IconName => item.Record.iconName ?? "";

    public string Title => item.TextsIn(LanguageCode).Title;

    public string Description => item.TextsIn(LanguageCode).Description;

    public bool HasBeenRead { get; internal set; }

    /// As of the last tick.
    public bool IsVisible { get; private set; }

    /// <summary>
    /// "pt-br" becomes "PT_BR" for `TextsIn`.
    /// </summary>
    string LanguageCode => texts.Language.Replace('-', '_').ToUpperInvariant();

    /// <summary>
    /// The end is exclusive: from 100 to 200, 199 is visible and 200 isn't.
    /// </summary>
    internal void Tick(int now) => IsVisible = StartTime <= now && now < item.Record.endTimestamp;
}
