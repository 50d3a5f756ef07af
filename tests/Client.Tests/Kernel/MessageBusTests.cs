using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public class MessageBusTests
{
    record Ping : IMessageBusEvent;

    sealed record LoudPing : Ping;

    readonly MessageBus bus = new();
    string heard = "";

    void A(Ping ping) => heard += "a";

    void B(Ping ping) => heard += "b";

    [Fact]
    public void UnsubscribingRemovesTheNewestEqualHandler()
    {
        bus.Subscribe<Ping>(A);
        bus.Subscribe<Ping>(B);
        bus.Subscribe<Ping>(A);
        bus.Notify(new Ping());
        bus.UnSubscribe<Ping>(A);
        bus.Notify(new Ping());
        bus.Notify(new LoudPing());
        Assert.Equal("aba" + "ab", heard);

        bus.UnSubscribe<Ping>(A);
        bus.UnSubscribe<Ping>(B);
        Assert.Equal(0, bus.Count);
    }

    [Fact]
    public void ChangesDuringANotificationCountFromTheNext()
    {
        void Swap(Ping ping)
        {
            bus.UnSubscribe<Ping>(Swap);
            bus.UnSubscribe<Ping>(A);
            bus.Subscribe<Ping>(B);
        }

        bus.Subscribe<Ping>(Swap);
        bus.Subscribe<Ping>(A);
        bus.Notify(new Ping());
        bus.Notify(new Ping());
        Assert.Equal("ab", heard);
    }

    [Fact]
    public void AThrowingHandlerIsDroppedSilently()
    {
        using var log = Log.Capture();
        bus.Subscribe<Ping>(_ => throw new InvalidOperationException(heard += "!"));
        bus.Subscribe<Ping>(A);
        bus.Notify(new Ping());
        bus.Notify(new Ping());
        Assert.Equal("!aa", heard);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void GlobalSubscribersHearTheControllerFirstAndNeverTheLocalBus()
    {
        var controller = new MessageBusController(bus);
        controller.Subscribe<Ping>(A);
        controller.SubscribeToGlobalBus<Ping>(B);
        controller.Notify(new Ping());
        bus.Notify(new Ping());
        Assert.Equal("ba" + "a", heard);

        controller.Dispose();
        bus.UnSubscribe<Ping>(A);
        Assert.ThrowsAny<InvalidOperationException>(() => bus.Notify(new Ping()));
        Assert.ThrowsAny<InvalidOperationException>(() => controller.SubscribeToGlobalBus<Ping>(A));
    }
}
