using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Game.Tests.Backend;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Shell;

public sealed class ShellInBoxTests : IDisposable
{
    readonly TestServer _server = new(adapt: ShellDemo.Adapt);
    readonly TestClient _client;

    public ShellInBoxTests() => _client = TestClient.SignedIn(_server, adjust: ShellDemo.WithoutScreens);

    IInBoxSystem InBox => _client.Resolve<IInBoxSystem>();

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    string Find(Message.MessageType type) => InBox.GetMessagesIds().Single(id => InBox.GetMessage(id)!.Type == type);

    [Fact]
    public void A_letter_pays_once_even_when_the_reply_is_lost()
    {
        _server.Link.Spoil("InBox/Claim", Fault.LoseReply, times: 2);
        var wages = Find(Message.MessageType.REWARDS);

        var first = _client.Call<CallInBoxClaim>(call => call.MessageId = wages);
        var second = _client.Call<CallInBoxClaim>(call => call.MessageId = wages);

        Assert.Equal((2, 4), (_server.Link.Spoiled, _server.Link.Count("InBox/Claim")));
        Assert.Equal([("money", 150), ("wood", 200)], first.Prizes.Select(prize => (prize.Json, prize.Value)));
        Assert.Equal(ErrorCodes.InBoxMessageHasNoRewards, second.ErrorCode);
        Assert.Equal((3150, 1400), (_client.User.Resources["money"].Value, _client.User.Resources["wood"].Value));
    }

    [Fact]
    public void New_letters_come_once_a_day_and_a_deleted_one_stays_away()
    {
        Assert.Equal(3, InBox.GetMessageCount());
        Assert.NotEmpty(InBox.GetMessage(Find(Message.MessageType.GACHA))!.Body.Loot);

        _client.Call<CallInBoxDelete>(call => call.MessageId = Find(Message.MessageType.MESSAGE));
        _client.Restart();

        Assert.Equal((2, 2), (InBox.GetMessageCount(), InBox.GetMessagesIds().Count));
    }
}
