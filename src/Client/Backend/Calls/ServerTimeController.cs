using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>The server's time at login, plus the time that has passed here since. Before the login, this machine's time.</summary>
public sealed class ServerTimeController(IMessageBusGlobalSubscriber bus, TimeProvider device) : ITimeProvider, ITickable
{
    /// <summary>Raised about once a second, with the server's time in Unix seconds.</summary>
    public readonly record struct SecondElapsedEvent(int Time) : IMessageBusEvent;

    int _deviceTimeAtReference;
    float _timeElapsed;

    public int ServerReferenceTime
    {
        get;
        set => (field, _deviceTimeAtReference) = (value, DeviceTime);
    }

    public int Time => GetServerTimestamp();

    int DeviceTime => (int)device.GetUtcNow().ToUnixTimeSeconds();

    public int GetDelta() => DeviceTime - _deviceTimeAtReference;

    public int GetServerTimestamp() => ServerReferenceTime + GetDelta();

    public DateTime GetServerTime() => DateTime.UnixEpoch.AddSeconds(GetServerTimestamp());

    /// <summary>The whole hours of the machine's offset from UTC.</summary>
    public int GetHoursDifferenceWithServer() => (int)device.GetLocalNow().Offset.TotalHours;

    public void Tick(float deltaTime)
    {
        if (_timeElapsed < 1)
        {
            _timeElapsed += deltaTime;
            return;
        }

        _timeElapsed -= 1;
        bus.Notify(new SecondElapsedEvent(Time));
    }
}
