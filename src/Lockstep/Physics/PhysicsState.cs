using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// What physics remembers from tick to tick besides its components.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct PhysicsState
{
    public FrameList<int> DisabledStatics;
    public FrameList<TriggerVisit> Visits;
}

[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct TriggerVisit(EntityRef Trigger, EntityRef Visitor);
