namespace Gorvash.Menus;

/// Beside a `HeroPicture` that never changes. Without an id, it shows the blank toy.
sealed class FixedHero(string? id, ToyMood mood = ToyMood.Idle) : BaseWidget
{
    protected override void InitializeInternal() => Node.Require<HeroPicture>().Show(id, mood);
}
