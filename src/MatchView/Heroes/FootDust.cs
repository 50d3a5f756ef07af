using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>A puff behind the heels for every step that its node takes.</summary>
sealed class FootDust : Component
{
    const float Step = 0.8f;

    readonly Particles _puffs = new(new Emitter
    {
        Burst = 2, Life = (0.22f, 0.34f), Radius = (0, 0.2f), Height = 0.12f, Speed = 0.5f, Rise = (0.3f, 0.8f),
        Motif = Motif.Puff, Size = (0.14f, 0.22f), Growth = Emitters.Pop, Colours = Palette.Dust.WithAlpha(0.8f),
    });

    Vector3 _lastStep;

    protected override void OnFirstFrame()
    {
        Node.Add(new Node("Heels") { _puffs }).LocalPosition = new Vector3(0, 0, -0.2f);
        _lastStep = Node.Position;
    }

    protected override void OnLateUpdate()
    {
        if (Vector3.DistanceSquared(Node.Position, _lastStep) < Step * Step) return;
        _lastStep = Node.Position;
        _puffs.Play();
    }
}
