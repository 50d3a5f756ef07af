using System.Numerics;

namespace Gorvash.Engine.Motion;

/// <summary>The ways to make a tween. Each reads the value that it starts from when it begins, not when it is made.</summary>
public static class Tweens
{
    extension(Node node)
    {
        public Sequence Sequence() => new(node);

        /// <summary>Calls the function with the eased progress from 0 to 1.</summary>
        public Tween Tween(float seconds, Action<float> show) => new ValueTween(node, seconds, null, show);

        public Tween Tween(Func<float> get, Action<float> set, float to, float seconds) => Blend(node, get, set, to, seconds, float.Lerp);

        public Tween Tween(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds) =>
            Blend(node, get, set, to, seconds, Vector2.Lerp);

        public Tween Tween(Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds) =>
            Blend(node, get, set, to, seconds, Vector3.Lerp);

        public Tween Tween(Func<Colour> get, Action<Colour> set, Colour to, float seconds) =>
            Blend(node, get, set, to, seconds, Colour.Lerp);

        public Tween TweenScale(Vector3 to, float seconds) =>
            node.Tween(() => node.LocalScale, value => node.LocalScale = value, to, seconds);

        public Tween TweenScale(float to, float seconds) => node.TweenScale(new Vector3(to), seconds);

        public Tween After(float seconds, Action action) => new ValueTween(node, seconds, null, null).OnComplete(action);

        /// <summary>
        /// Shakes the node about its position, `vibrato` times a second, weaker and weaker.
        /// Shakes may overlap or be killed: each one removes its own offset at the end.
        /// </summary>
        public Tween Shake(float seconds, Vector3 strength, float vibrato = 10) =>
            Wobble(node, seconds, change => node.LocalPosition += change,
            t => strength * (1 - t) * Tremble(t * seconds * vibrato));

        /// <summary>Scales the node up by `amount`, and lets it swing back to its old size.</summary>
        public Tween Punch(float amount, float seconds) => Wobble(node, seconds, change => node.LocalScale += change,
            t => new Vector3(amount * 1.4f * (1 - t) * (1 - t) * MathF.Sin(t * 3 * MathF.PI)));

        /// <summary>Kills the node's own tweens and sequences, or completes them. Those of its children go on.</summary>
        public void KillTweens(bool complete = false) => node.Tree?.Service<TweenRunner>().End(node, complete);
    }

    /// <summary>Returns a point on a smooth path that starts at zero and hardly ever repeats. Its coordinates go from -1 to 1.</summary>
    public static Vector3 Tremble(float swings) =>
        new(MathF.Sin(swings * MathF.Tau), MathF.Sin(swings * MathF.Tau * 1.37f), MathF.Sin(swings * MathF.Tau * 0.79f));

    static ValueTween Blend<T>(Node node, Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> lerp) where T : struct
    {
        T from = default;
        return new ValueTween(node, seconds, () => from = get(), t => set(t == 1 ? to : lerp(from, to, t)));
    }

    static Tween Wobble(Node node, float seconds, Action<Vector3> add, Func<float, Vector3> offsetAt)
    {
        var added = Vector3.Zero;
        void Show(float t)
        {
            var offset = offsetAt(t);
            add(offset - added);
            added = offset;
        }
        return new ValueTween(node, seconds, null, Show).Eased(Ease.Linear).OnKill(() => Show(1));
    }
}
