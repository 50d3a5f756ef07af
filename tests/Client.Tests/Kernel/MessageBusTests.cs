/*
 * Checks which handlers MessageBus and MessageBusController call, in which order, and what happens
 * when handlers change or throw during a notification. Handlers A and B append their letter to
 * _heard, so one string shows both the number and the order of the calls.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public class MessageBusTests
{
    record Ping : IMessageBusEvent;

    sealed record LoudPing : Ping;

    readonly MessageBus _bus = new();
    string _heard = "";

    void A(Ping ping) => _heard += "a";

    void B(Ping ping) => _heard += "b";

    [Fact]
    public void Unsubscribing_removes_the_newest_equal_handler()
    {
        _bus.Subscribe<Ping>(A);
        _bus.Subscribe<Ping>(B);
        _bus.Subscribe<Ping>(A);
        _bus.Notify(new Ping());
        // Each mention of A creates a new delegate, so the bus must compare by equality and not by
        // reference.
        _bus.UnSubscribe<Ping>(A);
        _bus.Notify(new Ping());
        _bus.Notify(new LoudPing());
        // Removing the last A leaves A and B, hence "ab". LoudPing adds nothing although it
        // derives from Ping.
        Assert.Equal("aba" + "ab", _heard);

        _bus.UnSubscribe<Ping>(A);
        _bus.UnSubscribe<Ping>(B);
        Assert.Equal(0, _bus.Count);
    }

    [Fact]
    public void Changes_during_a_notification_count_from_the_next()
    {
        void Swap(Ping ping)
        {
            _bus.UnSubscribe<Ping>(Swap);
            _bus.UnSubscribe<Ping>(A);
            _bus.Subscribe<Ping>(B);
        }

        _bus.Subscribe<Ping>(Swap);
        _bus.Subscribe<Ping>(A);
        _bus.Notify(new Ping());
        _bus.Notify(new Ping());
        // A still hears the first Ping, although Swap has just removed it. The second reaches only
        // B.
        Assert.Equal("ab", _heard);
    }

    [Fact]
    public void A_throwing_handler_is_dropped_and_logged_once()
    {
        using var log = Log.Capture();
        _bus.Subscribe<Ping>(_ => throw new InvalidOperationException(_heard += "!"));
        _bus.Subscribe<Ping>(A);
        _bus.Notify(new Ping());
        _bus.Notify(new Ping());
        Assert.Equal("!aa", _heard);
        Assert.Contains(nameof(Ping), Assert.Single(log.Errors));
    }

    [Fact]
    public void Global_subscribers_hear_the_controller_first_and_never_the_local_bus()
    {
        var controller = new MessageBusController(_bus);
        controller.Subscribe<Ping>(A);
        controller.SubscribeToGlobalBus<Ping>(B);
        controller.Notify(new Ping());
        _bus.Notify(new Ping());
        // The controller calls B before A, although A subscribed first. The bus itself reaches A
        // alone.
        Assert.Equal("ba" + "a", _heard);

        controller.Dispose();
        _bus.UnSubscribe<Ping>(A);
        // ThrowsAny accepts derived types too, such as ObjectDisposedException.
        Assert.ThrowsAny<InvalidOperationException>(() => _bus.Notify(new Ping()));
        Assert.ThrowsAny<InvalidOperationException>(() => controller.SubscribeToGlobalBus<Ping>(A));
    }
}
