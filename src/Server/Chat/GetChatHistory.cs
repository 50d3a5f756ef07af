namespace Gorvash.Server;

sealed class GetChatHistory() : PlayerCommand(Wire.GetChatHistory.Path)
{
    public override bool OnlyReads => true;

    public static ChatHistory Of(Call call, Player player, string channel) => call.Relay.Chat.Find(player.Id, channel)
        ?? throw new Refusal(ErrorCodes.BadParameters, "the channel is not one of the player's");

    public override void Run(Call call, Player player)
    {
        var history = Of(call, player, call.Parameters.Text(Wire.GetChatHistory.Channel));
        call.Reply[Wire.GetChatHistory.History] = history.Lines.Select(line => line.Text).ToArray();
    }
}
