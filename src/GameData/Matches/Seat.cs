using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// Who plays a slot of a local match, and with which hero. Without a pilot it is the player at this machine.
public sealed record Seat(string Name, string HeroId, IPilot? Pilot = null)
{
    /// The players' ratings choose the waves, and each one's own the relics on offer.
    public int Elo { get; init; }

    public int Level { get; init; } = 1;

    /// What is unlocked in the hero's skill tree.
    public IReadOnlyList<string> SkillIds { get; init; } = [];
}
