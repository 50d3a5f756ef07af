/*
 * Carries the `Signal` of a due `ScheduleData` entry to its listeners.
 */
namespace Gorvash.Sim;

public interface ISignalOnScheduledSignal : ISignal
{
    void OnScheduledSignal(Frame frame, QStringUtf8_27 scheduledSignal);
}
