namespace Gorvash.Server;

/// Leaves a message in a channel's history, for those who come later. Those who listen now are not told.
sealed class AddChatMessage() : PlayerCommand(Wire.AddChatMessage.Path)
{
    public override int? MostInAMinute => 120;

    public override void Run(Call call, Player player)
    {
        var history = GetChatHistory.Of(call, player, call.Parameters.Text(Wire.AddChatMessage.Channel));
        var text = call.Parameters.Text(Wire.AddChatMessage.Message, ChatProtocol.LongestText);
        if (!ChatProtocol.IsSmall(text)) throw Refusal.BadParameter(Wire.AddChatMessage.Message, "a shorter text");

        call.Relay.Chat.Add(history, player.Account.Nick, text);
    }
}
