/*
 * Checks that a letter's prizes are paid once, to its receiver only, and that letter and prizes
 * lapse together. Send posts a letter from inside the server through the dispatcher, and the tests
 * then claim or delete it by its id as a client would; InBox reads the result through a new
 * sign-in.
 */
using Gorvash.Economy;
using Gorvash.Load;

namespace Gorvash.Server.Tests;

public sealed class LetterTests : ServerTest
{
    const int Lifetime = 60;

    async Task<string> Send(WireClient client, params Prize[] prizes) => await Server.Dispatcher.Visit(client.PlayerId, (call, player) =>
    {
        // Expiration is a point in time in seconds, not a duration.
        var letter = new Message { Expiration = call.Now + Lifetime };
        new Letters(call).Send(player, letter, prizes);
        return letter.Id;
    });

    static async Task<InBoxModel> InBox(WireClient client) => (await client.SignIn()).At<InBoxModel>("dynamicData.inbox");

    [Fact]
    public async Task Prizes_are_claimed_once_and_the_letter_stays_until_it_is_deleted()
    {
        var (client, thief) = (await NewPlayer(), await NewPlayer());
        var letter = new { message_id = await Send(client, Prize.Resource("money", 30), Prize.Skin("GOLD")) };
        Assert.Equal(["money", "GOLD"], (await InBox(client)).Messages[letter.message_id].Body.Loot.Select(prize => prize.Json));

        (await thief.Call("InBox/Claim", letter)).Refused(1201);
        // Four simultaneous calls share one call id, so all must report the same single payment,
        // 500 + 30 = 530 money. A later claim without that id is refused with 1202.
        var claims = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => client.Call("InBox/Claim", letter, callId: "one")));
        Assert.All(claims, claim => Assert.Equal((100, 530), claim.Purse()));
        Assert.True(claims[0].At<GameSkinDynamicModel>("dynamicData.skins.GOLD").IsUnlocked);
        (await client.Call("InBox/Claim", letter)).Refused(1202);

        // Claiming empties the loot but leaves the message, which goes only with the delete.
        Assert.Empty(Assert.Single((await InBox(client)).Messages).Value.Body.Loot);
        Assert.Equal(0, (await client.Call("InBox/Delete", letter)).Ok().At<int>("dynamicData.inbox.message_count"));
        (await client.Call("InBox/Claim", letter)).Refused(1201);
    }

    [Fact]
    public async Task A_letter_runs_out_with_what_came_with_it()
    {
        var client = await NewPlayer();
        var letter = new { message_id = await Send(client, Prize.Resource("money", 30)) };
        // At exactly 60 seconds the letter has run out, and its unclaimed money can no longer be
        // had.
        Clock.Now += TimeSpan.FromSeconds(Lifetime);

        (await client.Call("InBox/Claim", letter)).Refused(1201);
        Assert.Equal(0, (await InBox(client)).MessageCount);
    }
}
