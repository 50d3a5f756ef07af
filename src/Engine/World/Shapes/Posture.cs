using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>How far each joint of a model is from its rest.</summary>
public sealed class Posture
{
    public const int MostJoints = 12;

    /// <summary>All zero at rest. `Turn` is in degrees about x, then z, then y; `Stretch` is added to a size of 1.</summary>
    public struct Joint
    {
        public Vector3 Move, Turn, Stretch;
    }

    readonly Joint[] _joints = new Joint[MostJoints];

    public ref Joint this[int joint] => ref _joints[joint];

    public void Rest() => Array.Clear(_joints);

    /// <summary>Moves all joints towards another posture, by a share of the difference.</summary>
    public void Approach(Posture goal, float share)
    {
        for (int i = 0; i < MostJoints; i++)
        {
            ref var joint = ref _joints[i];
            joint.Move = Vector3.Lerp(joint.Move, goal[i].Move, share);
            joint.Turn = Vector3.Lerp(joint.Turn, goal[i].Turn, share);
            joint.Stretch = Vector3.Lerp(joint.Stretch, goal[i].Stretch, share);
        }
    }

    /// <summary>Computes each joint's matrix, from the rest pose to world space.</summary>
    public void Place(ReadOnlySpan<Mesh.Joint> skeleton, in Matrix4x4 world, Span<Matrix4x4> placed)
    {
        for (int i = 0; i < skeleton.Length; i++)
        {
            ref var joint = ref _joints[i];
            var local = Matrix4x4.CreateScale(Vector3.One + joint.Stretch);
            if (joint.Turn != default) local *= Sums.Turn(joint.Turn);
            local.Translation = skeleton[i].Pivot + joint.Move - Vector3.TransformNormal(skeleton[i].Pivot, local);
            placed[i] = local * (i == 0 ? world : placed[skeleton[i].Parent]);
        }
    }
}
