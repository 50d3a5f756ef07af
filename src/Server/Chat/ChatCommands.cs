namespace Gorvash.Server;

/// <summary>Leaves a message in a channel's history, for those who come later. Those who listen now are not told.</summary>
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
