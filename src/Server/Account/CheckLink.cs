/*
 * Tells whether a platform id is linked to the calling player: a normal reply means yes, and two
 * different refusals separate an id that is linked elsewhere from one that is not linked at all.
 */
namespace Gorvash.Server;

sealed class CheckLink() : PlayerCommand(Wire.CheckLink.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.CheckLink.Id);
        call.Reply.IncludeAccount();
        // Must come before IsLinked, which counts the caller's own links too.
        if (player.Account.Links.Values.Any(link => link.Id == id)) return;

        throw new PlatformLinks(call).IsLinked(id)
            ? new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the platform account is another player's")
            : new Refusal(ErrorCodes.SocialNetworkLinkDoesNotExist, "the platform account is not linked yet");
    }
}
