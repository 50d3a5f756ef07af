using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The icons of every hero's basic attack and ultimate.</summary>
sealed class TechniqueIconsSample : ISample
{
    public string Name => "technique-icons";

    public void Build(Scene scene)
    {
        var sheet = scene.Add(new Node("Sheet") { new Canvas(), new Image(Theme.Night) });
        foreach (var (i, hero) in HeroToy.All.Index())
        {
            var id = hero.HeroId.ToLowerInvariant();
            var x = (i - 4) * 208;
            sheet.Add(new Node("Basic", Place.Centre(184, 184).Moved(x, 120)) { new Image(Theme.Panel) }
                .Holding(Pictures.Named($"sprite_basic_attack_{id}", Place.Centre(160, 160))));
            sheet.Add(Pictures.Named("definitive_face", Place.Centre(190, 190).Moved(x, -120))
                .Holding(Pictures.Named($"sprite_definitive_{id}", Place.Centre(168, 168))));
        }
    }
}
