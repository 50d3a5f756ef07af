using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// What an attack of a foe looks and sounds like, made for a radius of 1. As a rule it is a fuse on the floor that goes off.
public sealed record FoeBlow(string Id, params Emitter[] End)
{
    /// Flies in from the foe, let go at this height.
    public Model? Missile { get; init; }
    public float ReleaseHeight { get; init; }

    /// Lies in the middle and swells.
    public Model? Charge { get; init; }

    /// In place of the fuse.
    public Func<Component[]>? Parts { get; init; }

    public eGameplaySound Sound { get; init; } = eGameplaySound.ExplosiveAttack;
}
