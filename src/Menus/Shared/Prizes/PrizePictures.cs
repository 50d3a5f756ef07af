using Gorvash.Economy;

namespace Gorvash.Menus;

static class PrizePictures
{
    /// The icon is for a resource; without one, it has its currency's heap.
    public static PrizeTypeUIModel ToPicture(this Prize prize, Texts texts, string? icon = null) => prize.Type.ToPrizeType() switch
    {
        ePrizeType.SKIN => PrizeTypeUIModel.Skin(prize.Id, texts.Get($"{prize.Id}_NAME")),
        ePrizeType.HERO => PrizeTypeUIModel.Hero(prize.Id, texts.Get($"{prize.Id}_NAME")),
        _ => PrizeTypeUIModel.Of(new BasicResourceUIModel(prize.Id, prize.Amount), icon),
    };
}
