using System.Globalization;

namespace Gorvash.Lockstep;

/// <summary>A player slot of the match, counted from 0, or `None`, which converts to -1. Zeroed memory reads as `None`.</summary>
public readonly record struct PlayerRef : ISingleValue
{
    readonly int _slotPlusOne;

    PlayerRef(int slot) => _slotPlusOne = slot < 0 ? 0 : slot + 1;

    public static PlayerRef None => default;

    public bool IsValid => _slotPlusOne > 0;

    public static implicit operator PlayerRef(int slot) => new(slot);
    public static implicit operator int(PlayerRef player) => player._slotPlusOne - 1;

    public override int GetHashCode() => _slotPlusOne;
    public override string ToString() => IsValid ? (_slotPlusOne - 1).ToString(CultureInfo.InvariantCulture) : "None";
}
