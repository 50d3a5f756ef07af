/*
 * Keeps track of who speaks in a script, and carries out its speech and character lines. The model
 * is written twice: while parsing, so that a later line for a character builds on the earlier
 * ones, and again in `Process`, so that each speech finds the speaker of its own point in the run.
 * Both commands receive the model through their constructors, and need `Dialogs` injected before
 * `Process` starts.
 */
namespace Gorvash.Menus;

/// <summary>The characters of a script, shared by its commands.</summary>
sealed class CommonCommandModel
{
    /// <summary>The name under which the narrator speaks.</summary>
    public const string CHARACTER_NONE = "NONE";

    /// <summary>
    /// The keys keep the case of `CharacterId`, unlike `LastCharacter`.
    /// </summary>
    readonly Dictionary<string, DialogCharacterData> _characters = [];

    /// <summary>The id of the character who speaks, in capitals. Empty in a script that names no character.</summary>
    public string LastCharacter { get; private set; } = "";

    /// <summary>
    /// Data made for an unknown name is not stored until `SetCharacter` is called with it.
    /// </summary>
    public DialogCharacterData GetCharacter(string name) => _characters.GetValueOrDefault(name) ?? new(name);

    public void SetCharacter(DialogCharacterData character)
    {
        _characters[character.CharacterId] = character;
        LastCharacter = character.CharacterId.ToUpperInvariant();
    }
}

/// <summary>`KEY`, `KEY NO_WAIT`: the last character says a text. With `NO_WAIT`, the script goes on without waiting for a tap.</summary>
sealed class DialogCommandSay(CommonCommandModel model) : DialogCommandBase
{
    string _key = "";
    bool _waits;

    [Inject] public DialogService Dialogs { private get; init; } = null!;

    public override eLockType BlockType => eLockType.Background;

    public override IEnumerable<(eScriptName, string)> Names => [(eScriptName.Text, _key)];

    public override void Parse(ScriptLine line)
    {
        _key = line[0];
        // The case matters: anything but an exact `NO_WAIT` leaves the command waiting.
        _waits = line.Optional(1) != "NO_WAIT";
    }

    public override IEnumerator<Wait> Process()
    {
        // Read here and not in `Parse`, because by the end of parsing the model would name the
        // script's last speaker.
        var speaker = model.LastCharacter;
        var isNarrator = speaker == CommonCommandModel.CHARACTER_NONE;
        var message = new DialogMessageData(_key) { ColorCode = isNarrator ? DialogColours.Narrator : DialogColours.Default };
        // The narrator and a script without characters both go untitled, but only the narrator
        // changes the colour. For "DIZ" the title's key is `HERO_DIZ_NAME`.
        var hasName = !isNarrator && speaker != "";
        var title = !hasName ? null : new DialogTitleData($"HERO_{speaker}_NAME", "CHARACTERS", speaker.ToLowerInvariant());

        var isDismissed = false;
        Dialogs.ShowMessage(message, title, () => isDismissed = true);
        if (_waits) yield return Wait.Until(() => isDismissed);
    }
}

/// <summary>`[DIZ RIGHT]`, `[ENTER DIZ]`, `[EXIT DIZ]`, `[NONE]`: sets who speaks from here on. `NONE` is the narrator.</summary>
sealed class DialogCommandCharacter(CommonCommandModel model) : DialogCommandBase
{
    const float Seconds = .3f;

    DialogCharacterData _character = null!;
    bool _exits;

    [Inject] public DialogService Dialogs { private get; init; } = null!;

    public override IEnumerable<(eScriptName, string)> Names => IsNarrator ? [] : [(eScriptName.Character, _character.CharacterId)];

    bool IsNarrator => _character.CharacterId == CommonCommandModel.CHARACTER_NONE;

    public override void Parse(ScriptLine line)
    {
        // `[EXIT DIZ]` puts the name at word 1, `[DIZ RIGHT]` at word 0. Both keywords must be in
        // capitals, or they are taken for a name.
        _exits = line[0] == "EXIT";
        var nameAt = _exits || line[0] == "ENTER" ? 1 : 0;
        // Starts from what earlier lines have set, with the focus on, and applies the words in
        // order. The last one wins, so `LOST_FOCUS` can take the focus away again.
        var character = line.Words.Skip(nameAt + 1).Aggregate(model.GetCharacter(line[nameAt]) with { Focus = true }, Changed);
        // The entry point is copied after all words are applied, so that it follows the final
        // alignment.
        model.SetCharacter(_character = character with { EntryPoint = character.Alignment });
    }

    public override IEnumerator<Wait> Process()
    {
        // Parsing has left the model at the end of the script, so the state of this line is put
        // back.
        model.SetCharacter(_character);
        // The narrator has no figure to show or hide, so the script goes on without the pause.
        if (IsNarrator) yield break;

        if (_exits) Dialogs.HideCharacter(_character.CharacterId);
        else Dialogs.ShowCharacter(_character);
        yield return Wait.Seconds(Seconds);
    }

    /// <summary>
    /// A word that matches no keyword becomes the expression, with its case kept.
    /// </summary>
    static DialogCharacterData Changed(DialogCharacterData character, string word) => word.ToUpperInvariant() switch
    {
        "LEFT" => character with { Alignment = eCharacterAlignment.Left },
        "RIGHT" => character with { Alignment = eCharacterAlignment.Right },
        "CENTER" => character with { Alignment = eCharacterAlignment.Center },
        "FLIPPED" => character with { Flipped = true },
        "NOT_FLIPPED" => character with { Flipped = false },
        "FOCUS" => character with { Focus = true },
        "LOST_FOCUS" => character with { Focus = false },
        _ => character with { Expression = word },
    };
}
