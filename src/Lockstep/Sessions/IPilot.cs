namespace Gorvash.Lockstep;

/// Plays a slot from outside the match, as a person would: it looks at a frame and answers with input.
public interface IPilot
{
    /// The input for the tick after this frame, which it must not change.
    uint Steer(Frame frame, PlayerRef player);

    /// The command that it gives along with that input, if any.
    Command? Order(Frame frame, PlayerRef player) => null;
}
