/*
 * Holds a script up for some seconds or until an event is emitted. Both event commands run the
 * same `Process`, which opens an `EventEar` on their `Awaited` names and polls `HasHeard`. An
 * event counts only if it comes after the ear was made.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>`{WAIT 1.5}`</summary>
[DialogCommand("WAIT")]
sealed class DialogCommandWait : DialogCommandBase
{
    float _seconds;

    public override void Parse(ScriptLine line) => _seconds = line.Number(1);

    public override IEnumerator<Wait> Process()
    {
        yield return Wait.Seconds(_seconds);
    }
}

/// <summary>`{WAIT_MULTI_EVENT ShopMenu_opened ShopMenu_closed}`: waits for the first of the events.</summary>
[DialogCommand("WAIT_MULTI_EVENT")]
class DialogCommandWaitMultipleEvents : DialogCommandBase
{
    [Inject] public UIEventsEmitter Events { private get; init; } = null!;

    public override eLockType BlockType => eLockType.None;

    public override IEnumerable<(eScriptName, string)> Names => Awaited.Select(name => (eScriptName.Event, name));

    protected string[] Awaited { get; set; } = [];

    public override void Parse(ScriptLine line) => Awaited = [line[1], .. line.Words.Skip(2)];

    public override IEnumerator<Wait> Process()
    {
        // The ear is disposed of when this iterator ends or is itself disposed of. Until then the
        // emitter keeps calling it.
        using var ear = new EventEar(Events, Awaited);
        yield return Wait.Until(() => ear.HasHeard);
    }
}

/// <summary>`{WAIT_EVENT ShopMenu_opened}`: locks all input and waits for an event. With `false` after it, locks nothing.</summary>
[DialogCommand("WAIT_EVENT")]
sealed class DialogCommandWaitEvent : DialogCommandWaitMultipleEvents
{
    bool _locks;

    [Inject] public ISelectService Input { private get; init; } = null!;

    public override void Parse(ScriptLine line)
    {
        Awaited = [line[1]];
        _locks = line.Optional(2) is null || line.Truth(2);
    }

    public override IEnumerator<Wait> Process()
    {
        // This method is no iterator, so input is locked as soon as `Process` is called, while the
        // ear starts listening only at the iterator's first step.
        if (_locks) Input.Lock(DialogFromFileSystem.Nothing);
        return base.Process();
    }
}

/// <summary>Listens for some events until it is disposed of.</summary>
sealed class EventEar : IDisposable
{
    readonly UIEventsEmitter _events;

    public EventEar(UIEventsEmitter events, params string[] awaited)
    {
        _events = events;
        Awaited = awaited;
        events.Emitted += OnEvent;
    }

    /// <summary>
    /// Can be replaced while listening, as `DialogCommandClick` does when its target moves to
    /// another node. That doesn't reset `HasHeard`.
    /// </summary>
    public string[] Awaited { get; set; }

    public bool HasHeard { get; private set; }

    public void Dispose() => _events.Emitted -= OnEvent;

    /// <summary>
    /// `|=` keeps an earlier hit: after an awaited event, other names can't turn the answer back to
    /// false. Names must match exactly, letter case included.
    /// </summary>
    void OnEvent(string name) => HasHeard |= Awaited.Contains(name);
}
