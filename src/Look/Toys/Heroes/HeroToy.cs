using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// A vessel with a light in it. The head tells who it is, also from above.
public sealed class HeroToy
{
    public static readonly HeroToy Placeholder = new("Nobody", Nobody.Build, Nobody.Rest, Blow.Punch, 1.8f, 0x9C8CD8, (232, 232, 560));

    public static readonly IReadOnlyList<HeroToy> All =
    [
        new("Diz", Diz.Build, Diz.Rest, Blow.Sweep, 2.35f, 0xE58A5A, (212, 96, 590)),
        new("Duzi", Duzi.Build, Duzi.Rest, Blow.Recoil, 2.35f, 0x5C8FE8, (222, 106, 580)) { Feat = Feat.Blast, Floppiness = 0.35f },
        new("Dovedu", Dovedu.Build, Dovedu.Rest, Blow.Throw, 2.05f, 0xF0A04A, (209, 140, 600)) { Feat = Feat.Pour, Floppiness = 0.6f },
        new("Vozi", Vozi.Build, Vozi.Rest, Blow.Punch, 2.35f, 0x5FB7E8, (192, 92, 640)) { Feat = Feat.Leap },
        new("Zodo", Zodo.Build, Zodo.Rest, Blow.Punch, 2.35f, 0x8C6BE8, (230, 130, 560)) { Feat = Feat.Charge, Floppiness = 1.6f },
        new("Zuvod", Zuvod.Build, Zuvod.Rest, Blow.Punch, 1.95f, 0xF0B45A, (234, 186, 550)) { Feat = Feat.Whirl, HoldingSide = -1 },
        new("Zovodo", Zovodo.Build, Zovodo.Rest, Blow.Sweep, 2.0f, 0x7E8BE8, (219, 180, 580)) { Feat = Feat.Hover },
        new("Vezevir", Vezevir.Build, Vezevir.Rest, Blow.Throw, 2.35f, 0xE88A5F, (192, 130, 640)) { Feat = Feat.Hover, Floppiness = 1.3f },
        new("Ridadez", Ridadez.Build, Ridadez.Rest, Blow.Recoil, 1.95f, 0xE87FA8, (222, 232, 570)) { Feat = Feat.Blast, Floppiness = 0.4f },
    ];

    /// A skin is a toy of its own, which stands and moves as its hero does.
    public static readonly IReadOnlyList<HeroToy> Skins =
    [
        Skin("Diz", "SUNFLOWER", SunflowerDiz.Build, 0x5FB7E8),
        Skin("Diz", "CARDS", CardSharpDiz.Build, 0x3FAE7C),
        Skin("Duzi", "GRAMOPHONE", GramophoneDuzi.Build, 0xE88A8A),
        Skin("Duzi", "GINGERBREAD", GingerbreadDuzi.Build, 0x7CC4F0),
        Skin("Dovedu", "KEG", PowderKegDovedu.Build, 0x4FB4D8, taller: 0.3f),
        Skin("Dovedu", "PUMPKIN", PumpkinDovedu.Build, 0x8C6BE8, taller: 0.15f),
        Skin("Vozi", "RABBIT", HatTrickVozi.Build, 0xE8607C),
        Skin("Vozi", "KRAKEN", KrakenVozi.Build, 0x3FB0C0),
        Skin("Zodo", "PINEAPPLE", PineappleZodo.Build, 0xF07FA0),
        Skin("Zodo", "MIDNIGHT", MidnightZodo.Build, 0xE8875F),
        Skin("Zuvod", "SANDCASTLE", SandcastleZuvod.Build, 0x5F8FE8, taller: 0.3f),
        Skin("Zuvod", "LIGHTHOUSE", LighthouseZuvod.Build, 0x4FB8C8, taller: 0.3f),
        Skin("Zovodo", "SUNDAE", SundaeZovodo.Build, 0xA57BE8, taller: 0.3f),
        Skin("Zovodo", "CHAMPION", ChampionZovodo.Build, 0xD8506C, taller: 0.2f),
        Skin("Vezevir", "SCARECROW", ScarecrowVezevir.Build, 0x7FB8E8),
        Skin("Vezevir", "STARGAZER", StargazerVezevir.Build, 0xD07CC8),
        Skin("Ridadez", "POPCORN", PopcornRidadez.Build, 0x4FB8B0),
        Skin("Ridadez", "THUNDER", ThunderRidadez.Build, 0x6FB0E0, taller: 0.3f),
    ];

    HeroToy(string name, Action<ModelBuilder> build, Stance rest, Blow blow, float height, uint tone,
        (int Left, int Top, int Width) face)
    {
        Name = name;
        SkinId = DefaultSkinId;
        Model = new Model(build);
        Rest = rest;
        Blow = blow;
        Height = height;
        Tone = Colour.Rgb(tone);
        Face = face;
    }

    public string Name { get; }
    public string HeroId => field ??= $"HERO_{Name.ToUpperInvariant()}";
    public string DefaultSkinId => SkinPrefix + "DEFAULT";
    public string SkinId { get; private init; }
    public Model Model { get; }

    /// From its feet to the top of its headdress.
    public float Height { get; }

    /// The colour that sets it off in a portrait.
    public Colour Tone { get; }

    /// The square that holds face and headdress, in a picture of the whole toy 1024 wide.
    internal (int Left, int Top, int Width) Face { get; }

    internal Stance Rest { get; }
    internal Blow Blow { get; }
    internal Feat Feat { get; private init; }
    internal int HoldingSide { get; private init; } = 1;

    /// How far what it wears on its head swings.
    internal float Floppiness { get; private init; } = 1;

    string SkinPrefix => field ??= $"SKIN_{Name.ToUpperInvariant()}_";

    /// By the id of a skin or a hero. A skin that has no toy looks as its hero does, and any other id is nobody's.
    public static HeroToy Of(string? id) =>
        Skins.FirstOrDefault(toy => toy.SkinId == id)
        ?? All.FirstOrDefault(toy => toy.HeroId == id || id?.StartsWith(toy.SkinPrefix, StringComparison.Ordinal) == true)
        ?? Placeholder;

    /// Alive: with its renderer, its animator and its puppet.
    public Node Create(bool inMatch = false)
    {
        var renderer = new ModelRenderer(Model) { Material = { Outline = 3 } };
        var puppet = new HeroPuppet(renderer, this) { LooksUp = inMatch };
        return new Node(Name) { renderer, puppet.Animator, puppet };
    }

    static HeroToy Skin(string heroName, string suffix, Action<ModelBuilder> build, uint tone, float taller = 0)
    {
        var hero = All.Single(toy => toy.Name == heroName);

        // The portrait grows upward with the headdress, though less: a tip may be cut, but the face must stay large.
        int more = (int)(taller * 220);
        var face = (hero.Face.Left - more / 2, hero.Face.Top - more, hero.Face.Width + more);
        return new(hero.Name, build, hero.Rest, hero.Blow, hero.Height + taller, tone, face)
        {
            SkinId = hero.SkinPrefix + suffix,
            Feat = hero.Feat,
            HoldingSide = hero.HoldingSide,
            Floppiness = hero.Floppiness,
        };
    }
}
