using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// <summary>
/// Marks the interface of a signal. When a rule raises the signal, all systems that implement the interface are
/// called at once, in list order.
/// </summary>
public interface ISignal;

/// <summary>Raises signals on a frame. Each signal has a generated extension method for this, such as `frame.Signals.OnX(…)`.</summary>
public readonly struct Signals(Frame frame)
{
    public Frame Frame => frame;

    /// <summary>The enabled systems that receive a signal.</summary>
    public Receivers<TSignal> To<TSignal>() where TSignal : class, ISignal => new(frame, frame.Context.Systems.ReceiversOf<TSignal>());

    public struct Receivers<TSignal>(Frame frame, SystemBase[] systems) where TSignal : class
    {
        int _index = -1;

        public readonly TSignal Current => Unsafe.As<TSignal>(systems[_index]);

        public readonly Receivers<TSignal> GetEnumerator() => this;

        public bool MoveNext()
        {
            while (++_index < systems.Length)
            {
                if (frame.IsEnabled(systems[_index])) return true;
            }

            return false;
        }
    }
}
