using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>Keeps its node at a fixed offset from another. When that one is gone it stays where it was.</summary>
sealed class FollowTarget : Component
{
    [Inject] readonly Followers _followers = null!;

    public Node? Target { get; private set; }
    public Vector3 Offset { get; init; }

    public void SetTarget(Node? target) => Target = target;

    public void Tick()
    {
        if (Target.IsAlive()) Node.Position = Target!.Position + Offset;
    }

    protected override void OnEnabled() => _followers.All.Add(this);

    protected override void OnDisabled() => _followers.All.Remove(this);

    /// <summary>Followers move after all that they might follow, and before the labels that are placed by the camera.</summary>
    sealed class Followers : TreeService
    {
        /// <summary>It steps after the match, or a follower would trail by a picture.</summary>
        public Followers(SimulationRunner _) { }

        public List<FollowTarget> All { get; } = [];

        public override void AfterUpdate()
        {
            foreach (var follower in All) follower.Tick();
        }
    }
}
