using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// Marks the interface of a signal: a call from one rule to all that implement it, at once and in list order.
public interface ISignal;

/// Raises signals on a frame. Each signal adds its own method to this.
public readonly struct Signals(Frame frame)
{
    public Frame Frame => frame;

    /// The enabled systems that receive a signal.
    public Receivers<TSignal> To<TSignal>() where TSignal : class, ISignal => new(frame, frame.Context.Systems.ReceiversOf<TSignal>());

    public struct Receivers<TSignal>(Frame frame, SystemBase[] systems) where TSignal : class
    {
        int index = -1;

        public readonly TSignal Current => Unsafe.As<TSignal>(systems[index]);

        public readonly Receivers<TSignal> GetEnumerator() => this;

        public bool MoveNext()
        {
            while (++index < systems.Length)
            {
                if (frame.IsEnabled(systems[index])) return true;
            }

            return false;
        }
    }
}
