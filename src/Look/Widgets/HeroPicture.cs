using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Shows a hero's toy, and behind a portrait the hero's background colour.</summary>
public sealed class HeroPicture : Component
{
    [Assigned] internal CharacterDisplayerView Toy = null!;
    [Assigned(Optional = true)] internal Image? Tone;

    public void Show(string? heroId, ToyMood mood = ToyMood.Idle)
    {
        Toy.Show(heroId, mood);
        Tone?.Colour = mood == ToyMood.Unlit ? Theme.UnlitTone : Toy.Hero!.Tone;
    }
}
