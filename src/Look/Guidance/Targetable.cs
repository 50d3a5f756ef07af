using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Lets a tutorial point at its node. Without an id it waits for its screen to give it one.</summary>
public sealed class Targetable(string keyId = "") : Component
{
    [Inject] readonly TargetableService _targets = null!;

    public string KeyId => keyId;

    public void SetKey(string id)
    {
        // A cell that is used again for something else must not answer to its old id.
        if (_targets.GetTarget(keyId) == this) _targets.Unregister(keyId);

        keyId = id;
        Register();
    }

    /// <summary>As soon as it hangs under a scene, whether it is switched on or not.</summary>
    [Inject]
    void Register()
    {
        if (keyId != "") _targets.Register(keyId, this);
    }
}

/// <summary>What tutorials can point at, by id: first come, first served. A tree has one.</summary>
public sealed class TargetableService : TreeService
{
    readonly Dictionary<string, Targetable> _targets = [];

    public void Register(string id, Targetable target)
    {
        if (GetTarget(id) is not { } held) _targets[id] = target;
        else if (held != target)
            Log.Error($"Targetable {target.Node.Path} is trying to register the id {id}, but it's already registered to {held.Node.Path}");
    }

    /// <summary>Gives the id to the first target on or below the node, unless another has it that is still in use.</summary>
    public void SetTargetable(string id, Node parent)
    {
        if (GetTarget(id) is { Node.ActiveInTree: false }) Unregister(id);
        if (!HasTarget(id)) parent.GetInChildren<Targetable>()?.SetKey(id);
    }

    /// <summary>For the cells of a list, where the id has to follow what is shown. With no node, nothing has it.</summary>
    public void Reassign(string id, Node? parent)
    {
        Unregister(id);
        if (parent is not null) SetTargetable(id, parent);
    }

    public void Unregister(string id) => _targets.Remove(id);

    public Targetable? GetTarget(string id) => _targets.GetValueOrDefault(id) is { IsGone: false } target ? target : null;

    public bool HasTarget(string id) => GetTarget(id) is not null;
}
