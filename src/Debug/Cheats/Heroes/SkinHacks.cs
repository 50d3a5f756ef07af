/*
 * Tries to buy the skin named in SkinId and reports the outcome.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class SkinHacks(SkinSystem skins, DebugOutput output) : ICheats
{
    public string SkinId { get; set; } = "SKIN_DIZ_SUNFLOWER";

    public void BuySkin()
    {
        var id = SkinId;
        var isSent = skins.TryBuySkin(
            id,
            message => output.Info($"Skin {id} purchased correctly message {message}"),
            message => output.Error($"Error on purchase skin {id} message {message}"));

        // False means that no purchase was sent, so this message stands in for the callbacks.
        if (!isSent) output.Info($"The skin {id} is owned, too dear or not for sale.");
    }
}
