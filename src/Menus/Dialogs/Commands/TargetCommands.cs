/*
 * Gives scripts commands that act on a node known by its `Targetable` id: pointing at it, showing
 * or hiding it, and playing an effect on it. `Parse` sets `TargetId`, and `Process` looks the node
 * up through `FindTarget` only when the command runs, so a node made after parsing can still be
 * found. `Names` reads the same fields and is complete only after `Parse`.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Menus;

/// <summary>A command that acts on a `Targetable`. If no node has that id, it logs an error and does nothing.</summary>
abstract class DialogCommandTargetable : DialogCommandBase
{
    [Inject] public TargetableService Targets { protected get; init; } = null!;

    public override IEnumerable<(eScriptName, string)> Names => TargetId is null ? [] : [(eScriptName.Target, TargetId)];

    protected string? TargetId { get; set; }

    /// <summary>
    /// Needs a `TargetId`, so callers rule out null first. A failed lookup is logged here and
    /// returns null, which the caller has to handle.
    /// </summary>
    protected Node? FindTarget()
    {
        var target = Targets.GetTarget(TargetId!)?.Node;
        if (target is null) Log.Error("Command targetable: target not found " + TargetId);
        return target;
    }
}

/// <summary>`{POINT PLAY}`, `{POINT PLAY (0,40,0) 1}`, `{POINT HIDE}`: points at a target, with an offset and an `ePointerType`.</summary>
[DialogCommand("POINT")]
sealed class DialogCommandPoint : DialogCommandTargetable
{
    Vector3 _offset;
    ePointerType _type;

    [Inject] public PointerService Pointers { private get; init; } = null!;

    public override void Parse(ScriptLine line)
    {
        // HIDE leaves the id null, which tells `Process` to hide the pointers and keeps HIDE out
        // of `Names`.
        TargetId = line[1] == "HIDE" ? null : line[1];
        _offset = line.ParseToVector3(2);
        // Without this word `_type` stays at the enum's first value, `HandAndRing`.
        if (line.Optional(3) is not null) _type = line.Member<ePointerType>(3);
    }

    public override IEnumerator<Wait> Process()
    {
        if (TargetId is null) Pointers.HidePointers();
        else if (FindTarget() is { } target) Pointers.PointTo(target, _offset, _type);
        yield break;
    }
}

/// <summary>`{VISIBILITY SHOP HIDE}`</summary>
[DialogCommand("VISIBILITY")]
sealed class DialogCommandTargetableVisibility : DialogCommandTargetable
{
    bool? _shows;

    public override void Parse(ScriptLine line)
    {
        TargetId = line[1];
        _shows = line.Shows(2);
    }

    public override IEnumerator<Wait> Process()
    {
        // With a null `_shows` the target isn't even looked up, so no error is logged for it.
        if (_shows is { } shows) FindTarget()?.Active = shows;
        yield return Wait.Frame;
    }
}

/// <summary>`{PARTICLE PLAY GEMS_EXPLOSION SHOP (0,40,0)}`</summary>
[DialogCommand("PARTICLE")]
sealed class DialogCommandParticle : DialogCommandTargetable
{
    string? _effect;
    Vector3 _offset;

    [Inject] public Scene Scene { private get; init; } = null!;

    public override IEnumerable<(eScriptName, string)> Names => _effect is null ? [] : [.. base.Names, (eScriptName.Effect, _effect)];

    public override void Parse(ScriptLine line)
    {
        // Any other word leaves `_effect` null, and then `Names` is empty and `Process` plays
        // nothing.
        if (line[1] != "PLAY") return;
        _effect = line[2];
        TargetId = line[3];
        _offset = line.ParseToVector3(4);
    }

    public override IEnumerator<Wait> Process()
    {
        // A missing target doesn't stop the effect: `Play` gets null and adds it to the scene,
        // where it stays at the centred place moved by the offset.
        if (_effect is not null) Play(_effect, FindTarget());
        yield return Wait.Frame;
    }

    /// <summary>Plays the effect above the dialog. The menus' own effects lie under its veil, and are off during a match.</summary>
    void Play(string name, Node? target)
    {
        if (!UIParticlesEffects.All.TryGetValue(name, out var emitters))
        {
            Log.Error($"#Dialog# There is no effect '{name}'.");
            return;
        }

        var effect = new UIParticles(emitters) { PlaysAtOnce = true };
        var spot = new Node(name, Place.Centre(0, 0).Moved(_offset.X, _offset.Y)) { effect };
        var layer = new Node("Effect", Place.Fill.OutsideLayout()) { DialogDepth.Hand.ToCanvas(), spot };
        // The whole layer goes when the effect ends, or each use would leave a canvas behind.
        effect.Finished += layer.Destroy;

        // A target under a canvas gets the layer as its child, so the offset counts from the
        // target and the effect moves with it.
        if (target?.GetInParents<Canvas>() is not null)
        {
            target.Add(layer);
            return;
        }

        Scene.Add(layer);
        // For a target in the world the offset is added in world units before projecting. The
        // viewport point is a fraction of the screen: (0.5, 0.25) on a screen of 1000 by 800
        // becomes (500, 200).
        if (target is not null && Camera.Of(Scene.Tree) is { } camera)
            spot.MovePivotTo(camera.WorldToViewport(target.Position + _offset) * Scene.Tree.ScreenSize);
    }
}
