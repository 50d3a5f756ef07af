/*
 * Drives the dialog's popup from scripts: its visibility, its box, the box's offset and the
 * picture above it. In each command `Parse` stores what the line asks for and `Process` applies it
 * to `Dialogs.Popup`, so `Parse` has to run first. Showing and hiding hold the script until the
 * popup calls back, while the others yield a single frame.
 */
using System.Numerics;

namespace Gorvash.Menus;

/// <summary>`{DIALOG SHOW}`, `{DIALOG HIDE}`: shows or hides the dialog's popup.</summary>
[DialogCommand("DIALOG")]
sealed class DialogCommandVisibility : DialogCommandBase
{
    bool? _shows;

    [Inject] public DialogService Dialogs { private get; init; } = null!;

    public override void Parse(ScriptLine line) => _shows = line.Shows(1);

    public override IEnumerator<Wait> Process()
    {
        // With a null `_shows` neither call below is made and no callback would come, so the wait
        // must start out as done or the script would hang here.
        var isDone = _shows is null;
        if (_shows == true) Dialogs.Popup.ShowPopup(() => isDone = true);
        if (_shows == false) Dialogs.Popup.HidePopup(() => isDone = true);
        yield return Wait.Until(() => isDone);
    }
}

/// <summary>`{BOX 1}`: selects the popup's box. 0 is the large one, 1 to 3 are the hints.</summary>
[DialogCommand("BOX")]
sealed class DialogCommandBox : DialogCommandBase
{
    int _type;

    [Inject] public DialogService Dialogs { private get; init; } = null!;

    /// <summary>
    /// Reads the last word: `{BOX 2}` gives 2, and a word that isn't a whole number gives 0, the
    /// large box.
    /// </summary>
    public override void Parse(ScriptLine line) => _type = int.TryParse(line.Words[^1], out var type) ? type : 0;

    public override IEnumerator<Wait> Process()
    {
        Dialogs.Popup.SetDialogBoxData(_type);
        yield return Wait.Frame;
    }
}

/// <summary>`{BOX_OFFSET (0,-200)}`: moves the box away from its usual place.</summary>
[DialogCommand("BOX_OFFSET")]
sealed class DialogCommandBoxOffset : DialogCommandBase
{
    Vector2 _offset;

    [Inject] public DialogService Dialogs { private get; init; } = null!;

    public override void Parse(ScriptLine line) => _offset = line.ParseToVector2(1);

    public override IEnumerator<Wait> Process()
    {
        Dialogs.Popup.SetBoxOffset(_offset);
        yield return Wait.Frame;
    }
}

/// <summary>`{IMAGE currency_soul}`, `{IMAGE HIDE}`: shows or hides a picture above the box.</summary>
[DialogCommand("IMAGE")]
sealed class DialogCommandImage : DialogCommandBase
{
    string? _picture;

    [Inject] public DialogService Dialogs { private get; init; } = null!;

    public override IEnumerable<(eScriptName, string)> Names => _picture is null ? [] : [(eScriptName.Picture, _picture)];

    /// <summary>
    /// HIDE in any letter case, anywhere in the line, gives null, which `Process` takes as hiding
    /// and `Names` as nothing to report. Otherwise the last word is the picture.
    /// </summary>
    public override void Parse(ScriptLine line) =>
        _picture = line.Is(1, "HIDE") || line.Words.Contains("HIDE", StringComparer.OrdinalIgnoreCase) ? null : line.Words[^1];

    public override IEnumerator<Wait> Process()
    {
        if (_picture is null) Dialogs.Popup.ExtraImage.HideExtraImage();
        else Dialogs.Popup.ExtraImage.ShowExtraImage(_picture);
        yield return Wait.Frame;
    }
}
