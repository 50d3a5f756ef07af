/*
 * Lets scripts change what surrounds the popup: which nodes take input, the sound, the clock's
 * speed and the dark screen. `Parse` keeps the argument in a field and `Process` hands it to the
 * injected service. No command here waits for its effect to end: the filter finishes without
 * yielding, and the others yield one frame.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>`{FILTER NONE}` lets the player press everything, `{FILTER Play}` only nodes with that name.</summary>
[DialogCommand("FILTER")]
sealed class DialogCommandFilterInput : DialogCommandBase
{
    const string None = "NONE";

    string _name = "";

    [Inject] public ISelectService Input { private get; init; } = null!;

    public override void Parse(ScriptLine line)
    {
        _name = line[1];
        // Any word but the exact `NONE` is taken as a node's name, so `none` would lock input to a
        // node called that. A slip is noted when `Spelling.Hint` has a hint to give, and `_name`
        // is kept either way.
        if (_name != None && Spelling.Hint(_name, [None]) is not "" and var hint) line.Slips.Add($"Nothing is called '{_name}'.{hint}");
    }

    public override IEnumerator<Wait> Process()
    {
        if (_name == None) Input.Unlock();
        else Input.Lock(_name);
        yield break;
    }
}

/// <summary>`{PLAY_SOUND QuestCompleted}`</summary>
[DialogCommand("PLAY_SOUND")]
sealed class DialogCommandPlaySound : DialogCommandBase
{
    string _sound = "";

    [Inject] public SoundService Sounds { private get; init; } = null!;

    public override IEnumerable<(eScriptName, string)> Names => [(eScriptName.Sound, _sound)];

    public override void Parse(ScriptLine line) => _sound = line[1];

    public override IEnumerator<Wait> Process()
    {
        Sounds.PlaySound(_sound);
        yield return Wait.Frame;
    }
}

/// <summary>`{TIME_SPEED 0.5}`. At 0 the popup and all waits stand still too.</summary>
[DialogCommand("TIME_SPEED")]
sealed class DialogCommandTimeSpeed : DialogCommandBase
{
    float _scale;

    [Inject] public Clock Clock { private get; init; } = null!;

    /// <summary>
    /// A negative number becomes 0, so -1 stops the clock and can't turn it back.
    /// </summary>
    public override void Parse(ScriptLine line) => _scale = MathF.Max(0, line.Number(1));

    public override IEnumerator<Wait> Process()
    {
        // The command doesn't restore the old scale, so the new one outlasts it.
        Clock.Scale = _scale;
        yield return Wait.Frame;
    }
}

/// <summary>`{DARK_SCREEN SHOW}`, `{DARK_SCREEN HIDE}`: dims the open screen, or ends that.</summary>
[DialogCommand("DARK_SCREEN")]
sealed class DialogCommandDarkScreen : DialogCommandBase
{
    bool? _shows;

    [Inject] public DarkScreenMenuController Screen { private get; init; } = null!;

    public override void Parse(ScriptLine line) => _shows = line.Shows(1);

    public override IEnumerator<Wait> Process()
    {
        // A null `_shows` passes neither test and leaves the screen as it is.
        if (_shows == true) Screen.ShowWhenPossible();
        if (_shows == false) Screen.HideWhenPossible(instantly: true);
        yield return Wait.Frame;
    }
}
