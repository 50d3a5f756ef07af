/*
 * Draws one step of a feature page, choosing between a hero and an icon by the prefix of the
 * picture's name.
 */
namespace Gorvash.Menus;

sealed record FeatureStep(int Number, string Picture, string Key);

sealed class FeatureStepWidget : PooledWidget<FeatureStep>
{
    static readonly Colour[] Tones = [Theme.PrizeAmber, Theme.PrizeBlue, Theme.PrizeMint];

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Image Tone = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal ToyPortrait Toy = null!;
    [Assigned] internal Label Number = null!, Heading = null!, Description = null!;

    public override void RefreshData()
    {
        var isHero = Model.Picture.StartsWith("HERO_");
        // Both are set on each refresh, since a pooled widget may have shown the other kind
        // before.
        Toy.Node.Active = isHero;
        Icon.Node.Active = !isHero;
        if (isHero) Toy.Show(Model.Picture);
        else Icon.Load(Model.Picture);

        // A hero brings its own tone, so `Toy.Show` must come first. Other steps cycle through
        // `Tones`, starting at step 1.
        Tone.Colour = isHero ? Toy.Hero!.Tone : Tones[(Model.Number - 1) % Tones.Length];
        Number.Text = $"{Model.Number}";
        Heading.Text = _texts.Get(Model.Key);
        Description.Text = _texts.Get(Model.Key + "_DESC");
    }
}
