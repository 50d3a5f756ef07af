using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>A hero's toy, and behind a portrait the tone that sets it off.</summary>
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
