/*
 * Builds the toy for a place with no hero, with the same limb helpers as the heroes. Build adds
 * the legs first, then opens the body and, inside it, the head. Both stay open until the method
 * returns, so the head leans with the body while the legs stay put.
 */
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>The placeholder toy, an empty vessel. It is shown for a free place, and for a hero without a toy.</summary>
static class Nobody
{
    const string Clay = "#B9A8E8", Rim = "#D6CAF6", Dark = "#7F6DB8";

    /// <summary>
    /// Must stand above Toy: static fields are set in the order they are written, and Toy's
    /// constructor keeps this stance.
    /// </summary>
    static readonly Stance Rest = new()
    {
        LeftHand = new(-0.50f, 0.50f, 0.14f), RightHand = new(0.50f, 0.50f, 0.14f), HeadTilt = -3,
    };

    public static readonly HeroToy Toy = new("Nobody", Build, Rest, Feat.Hover)
    {
        Number = 0, Height = 1.8f, Face = (232, 232, 560), Tone = Colour.Rgb(0x9C8CD8),
        Blow = Blow.Punch,
        UltimateRows = [],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.14f, 0.40f, Clay, Clay, Dark);
        using var body = model.Body();
        model.Add(
            Make.Turned(Clay, 18, 0, 0.30f, 0.2f, 0.31f, 0.31f, 0.42f, 0.32f, 0.56f, 0.26f, 0.78f, 0.18f, 0.98f, 0, 1.02f),
            Make.Hoop(0.315f, 0.03f, 0.09f, Rim, 18).Move(0, 0.50f, 0));
        model.Arms(Rest, 0.27f, 0.80f, Clay, Clay, Rim);

        using var head = model.Head(Rest, 1.36f);
        // The last two points turn back inward and down, which leaves a dark hollow inside the
        // rim.
        var skull = Make.Lathe(28,
            new(0, -0.42f, Clay), new(0.24f, -0.39f, Clay), new(0.41f, -0.25f, Clay), new(0.48f, 0, Clay), new(0.44f, 0.22f, Clay),
            new(0.33f, 0.35f, Clay),
            new(0.28f, 0.34f, "#1B1233", 1), new(0, 0.24f, "#1B1233", 1));
        model.Add(skull, Make.Hoop(0.31f, 0.045f, 0.09f, Rim, 24).Move(0, 0.36f, 0));
        model.Eyes(skull, Make.Oval(0.11f, 0.14f, 0, 18, 0.185f, 0.0f), 0.03f, "#FFFFFF");
    }
}
