using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// Every hero as the screens show it. Each picture has the hero's tone behind it, so that one sees what its edge would cut off.
/// </summary>
sealed class PortraitsSample : ISample
{
    static readonly (ToyFraming Framing, ToyMood Mood)[] Rows =
    [
        (ToyFraming.Whole, ToyMood.Idle), (ToyFraming.Whole, ToyMood.Cheering), (ToyFraming.Whole, ToyMood.Unlit),
        (ToyFraming.Face, ToyMood.Idle), (ToyFraming.Face, ToyMood.Unlit),
    ];

    public string Name => "portraits";

    /// <summary>The seconds after which a cheering hero is at the top of a hop.</summary>
    public float ShotAfter => 1.23f;

    public void Build(Scene scene)
    {
        var sheet = scene.Add(new Node("Portraits", Place.Fill) { new Canvas() });
        foreach (var (row, (framing, mood)) in Rows.Index())
            foreach (var (column, hero) in HeroToy.All.Append(HeroToy.Placeholder).Index())
            {
                var place = Place.Centre(186, 186).Moved((column - 4.5f) * 191, (2 - row) * 200);
                var tile = sheet.Add(new Node(hero.Name, place) { new Image(hero.Tone) });
                tile.Add(CharacterDisplayerView.Create(Place.Fill, framing)).Require<CharacterDisplayerView>().Show(hero.HeroId, mood);
            }
    }
}
