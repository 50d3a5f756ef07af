using System.Runtime.Serialization;

namespace Gorvash.Lockstep;

/// <summary>A behaviour tree. It is walked from the root in every tick; the state of its nodes is kept in the entity's `BTAgent`.</summary>
public sealed class BTRoot : Asset
{
    public BTNode? Node;

    int? _slotCount;

    internal int SlotCount => _slotCount ??= Link();

    /// <summary>Throws for a faulty tree as soon as it is loaded, not in the middle of a match.</summary>
    [OnDeserialized]
    void Check(StreamingContext context) => _slotCount = Link();

    int Link()
    {
        var count = 0;
        Reserve(Node, "the root");
        return count;

        void Reserve(BTPart? part, string parent)
        {
            if (part is null) throw new InvalidDataException($"The behaviour tree '{Path}' lacks a node under {parent}. Give it one.");

            part.FirstSlot = count;
            count += 1 + part.SlotCount;
            foreach (var below in part.Parts) Reserve(below, part.GetType().Name);
        }
    }
}
