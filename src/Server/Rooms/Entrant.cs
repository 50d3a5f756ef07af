using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Server;

/// <summary>What a player brings to a match, by their account. What the client says of it is never used.</summary>
sealed record Entrant(HeroLoadout Hero, bool HasSeasonPass, GorvashGameStaticModel Game)
{
    static readonly CommandCodec Codec = new(CommandSetup.Types);
    static readonly byte Injection = Codec.Encode(new InjectAssetCommand())[0];

    /// <summary>With this command a client says that it has loaded the match.</summary>
    public static readonly byte Ready = Codec.Encode(new Game_PlayerReady())[0];

    /// <summary>
    /// Returns a function that corrects the messages of a seat's client, or returns null to drop one. The client's hero is replaced by the
    /// account's, and any other asset is dropped.
    /// </summary>
    public Func<byte[], bool, byte[]?> Editor(int seat)
    {
        Queue<InjectAssetCommand>? hero = null;
        return (body, isCommand) =>
        {
            if (!isCommand) return WithTrueRating(body);
            if (body is not [var number, ..]) return body;

            // Players can only be ready once their hero is in the match. Otherwise a hero could join unhurt after the others have fought.
            // Players who are not ready in time are removed from the match.
            if (number == Ready && hero is not { Count: 0 }) return null;
            if (number != Injection) return body;

            hero ??= new(new DynamicAssetService(Game).HeroMessages(seat, Hero));
            return hero.TryDequeue(out var part) ? Codec.Encode(part) : null;
        };
    }

    /// <summary>
    /// Replaces the rating and season pass that the client has sent by those of the account, since the rating determines the waves and
    /// relics. After the player's data, `body` holds the sender's number.
    /// </summary>
    byte[] WithTrueRating(byte[] body)
    {
        if (body.Length < sizeof(int)) return body;

        var player = RuntimePlayer.FromByteArray(body[..^sizeof(int)]);
        player.ELO = Hero.Elo;
        player.HasSeasonPass = HasSeasonPass;
        return [.. RuntimePlayer.ToByteArray(player), .. body[^sizeof(int)..]];
    }
}
