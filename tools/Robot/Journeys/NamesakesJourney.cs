using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>
/// Two players with the same name ask a third to be their friend. In the requests and on the ranking, that player must also see the numbers
/// after their names, which tell the two apart.
/// </summary>
sealed class NamesakesJourney() : Journey("namesakes")
{
    public override int Clients => 3;

    public override async Task Walk(Player[] players)
    {
        var ann = players[0];
        string[] namesakes = [.. players[1..].Select(player => BecomeBram(player, ann.User.Id))];

        await ann.Press("Friends");
        await ann.Press("RequestsTab");
        foreach (var nick in namesakes) await ann.See(nick);
        await ann.GoToLobby();
        await ann.Press("Ranking");
        foreach (var nick in namesakes) await ann.See(nick);
    }

    static string BecomeBram(Player player, string friendToBe) => player.Machine.World.Backstage.Visit(player.User.Id, (call, account) =>
    {
        account.Account.Nick = Nicks.Tag("Bram", call.Players, call.Chance)!;
        account.Account.Elo = 10;
        new Invitations(call).Send(account, call.Players.Get(friendToBe));
        return account.Account.Nick;
    });
}
