using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Lets a tutorial point at its node. If `keyId` is empty, the node's screen sets the id later.</summary>
public sealed class Targetable(string keyId = "") : Component
{
    [Inject] readonly TargetableService _targets = null!;

    public string KeyId => keyId;

    public void SetKey(string id)
    {
        // A list cell that is reused for another item must give up its old id.
        if (_targets.GetTarget(keyId) == this) _targets.Unregister(keyId);

        keyId = id;
        Register();
    }

    /// <summary>Registers the node as soon as it is part of a scene, even if it is inactive.</summary>
    [Inject]
    void Register()
    {
        if (keyId != "") _targets.Register(keyId, this);
    }
}

/// <summary>
/// The nodes that tutorials can point at, by id. An id belongs to the first that registers it. Each tree has one such service.
/// </summary>
public sealed class TargetableService : TreeService
{
    readonly Dictionary<string, Targetable> _targets = [];

    public void Register(string id, Targetable target)
    {
        if (GetTarget(id) is not { } held) _targets[id] = target;
        else if (held != target)
            Log.Error($"Targetable {target.Node.Path} is trying to register the id {id}, but it's already registered to {held.Node.Path}");
    }

    /// <summary>Gives the id to the first `Targetable` on or below the node, unless another one that is active has it.</summary>
    public void SetTargetable(string id, Node parent)
    {
        if (GetTarget(id) is { Node.ActiveInTree: false }) Unregister(id);
        if (!HasTarget(id)) parent.GetInChildren<Targetable>()?.SetKey(id);
    }

    /// <summary>
    /// Moves the id to another node. For list cells, where the id has to follow what is shown. If the node is null, only frees the id.
    /// </summary>
    public void Reassign(string id, Node? parent)
    {
        Unregister(id);
        if (parent is not null) SetTargetable(id, parent);
    }

    public void Unregister(string id) => _targets.Remove(id);

    public Targetable? GetTarget(string id) => _targets.GetValueOrDefault(id) is { IsGone: false } target ? target : null;

    public bool HasTarget(string id) => GetTarget(id) is not null;
}
