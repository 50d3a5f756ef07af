using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>Keeps its node at a fixed offset from `Target`. Once the target is gone, the node stays where it is.</summary>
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

    /// <summary>Moves all followers: after everything that they might follow, and before the labels that the camera places.</summary>
    sealed class Followers : TreeService
    {
        /// <summary>Asks for the match's runner only to be updated after it. Otherwise followers would lag one picture behind.</summary>
        public Followers(SimulationRunner _) { }

        public List<FollowTarget> All { get; } = [];

        public override void AfterUpdate()
        {
            foreach (var follower in All) follower.Tick();
        }
    }
}
