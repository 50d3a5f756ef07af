using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Shows every hero above its skins, to check that the silhouette still tells which hero it is.</summary>
abstract class SkinSheetSample(string name, ToyFraming framing) : ISample
{
    public string Name => name;

    public void Build(Scene scene)
    {
        var sheet = scene.Add(new Node("Skins", Place.Fill) { new Canvas() });
        foreach (var (column, hero) in HeroToy.All.Index())
            foreach (var (row, toy) in HeroToy.Skins.Where(skin => skin.HeroId == hero.HeroId).Prepend(hero).Index())
            {
                var place = Place.Centre(208, 340).Moved((column - 4) * 212, (1 - row) * 350);
                var tile = sheet.Add(new Node(toy.SkinId, place) { new Image(toy.Tone) });
                var size = framing == ToyFraming.Whole ? 290 : 200;
                tile.Add(CharacterDisplayerView.Create(Place.Centre(size, size), framing)).Require<CharacterDisplayerView>()
                    .Show(toy.SkinId);
            }
    }
}

sealed class WholeSkinsSample() : SkinSheetSample("skin-sheet", ToyFraming.Whole);

sealed class SkinFacesSample() : SkinSheetSample("skin-faces", ToyFraming.Face);
