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

    /// <summary>Corrects what a seat's client sends: its hero gives way to the account's, and any other asset is dropped.</summary>
    public Func<byte[], bool, byte[]?> Editor(int seat)
    {
        Queue<InjectAssetCommand>? hero = null;
        return (body, isCommand) =>
        {
            if (!isCommand) return WithTrueRating(body);
            if (body is not [var number, ..]) return body;

            // Nobody is ready before their hero is in the match, or it could come in fresh after the others have fought. Who is late is
            // shown out.
            if (number == Ready && hero is not { Count: 0 }) return null;
            if (number != Injection) return body;

            hero ??= new(new DynamicAssetService(Game).HeroMessages(seat, Hero));
            return hero.TryDequeue(out var part) ? Codec.Encode(part) : null;
        };
    }

    /// <summary>The account's rating replaces the client's, since it chooses waves and relics. The record is followed by the sender's number.</summary>
    byte[] WithTrueRating(byte[] body)
    {
        if (body.Length < sizeof(int)) return body;

        var player = RuntimePlayer.FromByteArray(body[..^sizeof(int)]);
        player.ELO = Hero.Elo;
        player.HasSeasonPass = HasSeasonPass;
        return [.. RuntimePlayer.ToByteArray(player), .. body[^sizeof(int)..]];
    }
}
