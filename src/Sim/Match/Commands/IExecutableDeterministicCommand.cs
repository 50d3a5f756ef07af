namespace Gorvash.Sim;

/// A command that does its work by itself, in the tick in which it arrives.
public interface IExecutableDeterministicCommand
{
    void Execute(Frame frame);
}
