using Newtonsoft.Json;

namespace Gorvash.Server;

/// <summary>What the server itself has written to a player, with or without prizes.</summary>
sealed class Letter
{
    [JsonProperty("message")] public required Message Message { get; init; }

    /// <summary>Empty once they are claimed.</summary>
    [JsonProperty("prizes")] public Prize[] Prizes { get; set; } = [];
}

/// <summary>The letters to players. A letter and its prizes stay in the inbox until the player deletes the letter or it expires.</summary>
readonly struct Letters(Call call)
{
    public void Send(Player player, Message message, params IEnumerable<Prize> prizes)
    {
        var letters = player.Data.Letters;
        foreach (var (id, old) in letters)
            if (old.Message.Expiration <= call.Now) letters.Remove(id);

        var letter = letters[message.Id = call.Chance.NextHex(32)] = new Letter { Message = message, Prizes = [.. prizes] };
        message.Body.Loot = Granting.Report(letter.Prizes);
    }

    public GachaPrizesModel[] Claim(Player player, string id)
    {
        if (player.Data.Letters.GetValueOrDefault(id) is not { } letter || letter.Message.Expiration <= call.Now)
            throw new Refusal(ErrorCodes.InBoxMessageNotFound, "there is no such letter, or it has run out");
        if (letter.Prizes is []) throw new Refusal(ErrorCodes.InBoxMessageHasNoRewards, "nothing came with it, or it is claimed");

        var prizes = letter.Prizes;
        letter.Prizes = [];
        letter.Message.Body.Loot = [];
        return call.Grant(player, prizes);
    }

    public void Delete(Player player, string id) => player.Data.Letters.Remove(id);

    public IEnumerable<Message> MessagesTo(Player player)
    {
        var now = call.Now;
        return player.Data.Letters.Values.Select(letter => letter.Message).Where(message => message.Expiration > now);
    }
}

sealed partial class PlayerData
{
    public Dictionary<string, Letter> Letters => Private<Dictionary<string, Letter>>("letters");
}
