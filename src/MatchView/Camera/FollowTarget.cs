using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// Keeps its node at a fixed offset from another. When that one is gone it stays where it was.
sealed class FollowTarget : Component
{
    public Node? Target { get; private set; }
    public Vector3 Offset { get; init; }

    public void SetTarget(Node? target) => Target = target;

    public void Tick()
    {
        if (Target.IsAlive()) Node.Position = Target!.Position + Offset;
    }

    protected override void OnCreated()
    {
        // Services run in the order of their making. The match's must come first, or a follower would trail by a picture.
        Tree.Service<SimulationRunner>();
        Tree.Service<Followers>();
    }

    /// Followers move after all that they might follow, and before the labels that are placed by the camera.
    sealed class Followers : TreeService
    {
        public override void AfterUpdate()
        {
            var all = Tree.Running<FollowTarget>();
            for (int i = 0; i < all.Count; i++) all[i].Tick();
        }
    }
}
