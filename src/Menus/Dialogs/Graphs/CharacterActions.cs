/*
 * Lets a dialog graph show, hide or alter characters through `DialogService`. The altering actions
 * share one path: `Act` fetches the data of the active character, `Changed` makes a copy with new
 * values, and `ShowCharacter` gets the copy. What `Changed` doesn't set therefore stays as it was.
 */
using System.Numerics;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>
/// `Character` starts as null and must be set before the action runs.
/// </summary>
sealed class ShowDialogCharacter(DialogService dialogs) : InstantAction
{
    /// <summary>The character as the graph's file has it: `{ "characterId": "DIZ", "alignment": "Right" }`.</summary>
    public DialogCharacterData Character { get; set; } = null!;

    protected override void Act() => dialogs.ShowCharacter(Character);
}

sealed class HideDialogCharacter(DialogService dialogs) : InstantAction
{
    public string CharacterId { get; set; } = "";

    protected override void Act() => dialogs.HideCharacter(CharacterId);
}

/// <summary>Changes how a character is shown. Does nothing if the character isn't on screen.</summary>
abstract class ChangeDialogCharacter(DialogService dialogs) : InstantAction
{
    public string CharacterId { get; set; } = "";

    /// <summary>
    /// Called only for a character that is active. Return a copy made with `with`, so that the
    /// other values carry over.
    /// </summary>
    protected abstract DialogCharacterData Changed(DialogCharacterData character);

    protected override void Act()
    {
        if (dialogs.GetActiveCharacterData(CharacterId) is { } character) dialogs.ShowCharacter(Changed(character));
    }
}

sealed class ChangeDialogCharacterAlignment(DialogService dialogs) : ChangeDialogCharacter(dialogs)
{
    public eCharacterAlignment Alignment { get; set; }

    public Vector2 Offset { get; set; }

    /// <summary>
    /// Both values are replaced together. A character with the offset (40, 0) goes back to (0, 0)
    /// if the action sets only `Alignment`.
    /// </summary>
    protected override DialogCharacterData Changed(DialogCharacterData character) =>
        character with { Alignment = Alignment, Offset = Offset };
}

sealed class ChangeDialogCharacterExpression(DialogService dialogs) : ChangeDialogCharacter(dialogs)
{
    public string Expression { get; set; } = "";

    protected override DialogCharacterData Changed(DialogCharacterData character) => character with { Expression = Expression };
}

sealed class ChangeDialogCharacterFocus(DialogService dialogs) : ChangeDialogCharacter(dialogs)
{
    public bool Focus { get; set; }

    /// <summary>
    /// `Focus` is false unless set, so an action without it takes the focus away.
    /// </summary>
    protected override DialogCharacterData Changed(DialogCharacterData character) => character with { Focus = Focus };
}
