namespace Gorvash.Menus;

/// Who strangers are is not known until the match begins, so they have no skin.
readonly record struct Seat(bool IsTaken, string? SkinId);

/// A vessel on a podium, whose light comes on when a player is found.
sealed class SeatWidget : PooledWidget<Seat>
{
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal Node Light = null!;

    public override void RefreshData()
    {
        if (Model.IsTaken && !Light.Active) Hero.Node.Punch(.15f, .4f);
        Light.Active = Model.IsTaken;
        Hero.Show(Model.SkinId, Model.IsTaken ? ToyMood.Idle : ToyMood.Unlit);
    }
}
