using System.Globalization;

namespace Gorvash.Lockstep;

/// A player slot of the match, counted from 0, or none (-1). Zeroed memory reads as none.
public readonly record struct PlayerRef
{
    readonly int slotPlusOne;

    PlayerRef(int slot) => slotPlusOne = slot < 0 ? 0 : slot + 1;

    public static PlayerRef None => default;

    public bool IsValid => slotPlusOne > 0;

    public static implicit operator PlayerRef(int slot) => new(slot);
    public static implicit operator int(PlayerRef player) => player.slotPlusOne - 1;

    public override int GetHashCode() => slotPlusOne;
    public override string ToString() => IsValid ? (slotPlusOne - 1).ToString(CultureInfo.InvariantCulture) : "None";
}
