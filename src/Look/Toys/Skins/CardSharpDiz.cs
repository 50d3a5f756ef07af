using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Diz in evening dress, with five aces on the head and three more in the hand.</summary>
static class CardSharpDiz
{
    const string Coat = "#35305A", Deep = "#221E3E", Card = "#FFF8EC", Red = "#F0304E", Gold = "#FFC940";

    public static readonly HeroToy Toy = Diz.Toy.InSkin("CARDS", Build, number: 2, tone: 0x3FAE7C);

    static void Build(ModelBuilder model)
    {
        model.Legs(Diz.Rest, 0.14f, 0.40f, Deep, Card, Deep);
        using var body = model.Body();
        var torso = Diz.Torso(Coat, Deep).Look(1, 0.6f);
        model.Add(torso, Make.Hoop(0.325f, 0.03f, 0.11f, Red, 18).Move(0, 0.48f, 0));
        model.Mark(torso, Make.Soft(0, -0.15f, 0.92f, 0, 0.56f, 0.15f, 0.92f), Card);
        model.BowTie(0.88f, 0.27f, Red);
        model.Arms(Diz.Rest, 0.27f, 0.80f, Coat, Card, Red);
        using (model.InHand(Diz.Rest, 1))
            for (int k = -1; k <= 1; k++)
                using (model.At(0, 0, 0.12f + 0.035f * k, -6, 0, -20 - k * 30, size: 0.6f))
                    Ace(model, isRed: k != 0);

        using var head = model.Head(Diz.Rest, 1.36f);
        using (model.Crest(0.2f, -0.2f))
            for (int k = -2; k <= 2; k++)
                using (model.At(0, 0.16f, -0.16f - 0.05f * Math.Abs(k), -18))
                using (model.At(0, 0, 0, 0, 0, k * 31))
                    Ace(model, isRed: k % 2 == 0);
        var skull = Diz.Skull(Coat).Look(1, 0.7f);
        model.Add(skull, Diz.Beak(Gold));
        var mask = Make.Soft(2, -0.01f, -0.08f, 0.28f, -0.17f, 0.42f, 0.10f, 0.38f, 0.27f, -0.01f, 0.14f);
        model.Mark(skull, mask, Red);
        model.Mark(skull, Make.Mirror(mask), Red);
        model.Eyes(skull, Make.Oval(0.11f, 0.085f, 18, 18, 0.19f, 0.04f), 0.026f, "#FFFDF0", "#FFF0A0", Gold);
        model.AddHalo(0, 0.04f, 0.36f, 0.5f, "#FFD65A", 0.2f);
    }

    /// <summary>An ace of diamonds or of clubs. The symbol goes right through the card, so that it shows from behind too.</summary>
    static void Ace(ModelBuilder model, bool isRed)
    {
        model.Add(Make.Box(0.40f, 0.66f, 0.05f, 0.025f).Move(0, 0.54f, 0).Paint(Card).Look(1, 0.1f));
        Vector2[][] pip = isRed
            ? [Make.Soft(0, 0, -0.16f, 0.115f, 0, 0, 0.16f, -0.115f, 0)]
            :
            [
                Make.Oval(0.062f, 0.062f, 0, 10, 0, 0.07f), Make.Oval(0.062f, 0.062f, 0, 10, -0.06f, -0.02f),
                Make.Oval(0.062f, 0.062f, 0, 10, 0.06f, -0.02f), Make.Soft(0, -0.045f, -0.14f, 0.045f, -0.14f, 0, 0.05f),
            ];
        foreach (var outline in pip) model.Add(Make.Slab(outline, 0.07f, 0.004f).Move(0, 0.66f, 0).Paint(isRed ? Red : Deep).Look(0, 0));
    }
}
