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

    HeroToy(string name, Action<ModelBuilder> build, Stance rest, Blow blow, float height, uint tone,
        (int Left, int Top, int Width) face)
    {
        Name = name;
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

    /// By the id of the hero or of any of its skins. Any other id is nobody's.
    public static HeroToy Of(string? id) =>
        All.FirstOrDefault(toy => toy.HeroId == id || id?.StartsWith(toy.SkinPrefix, StringComparison.Ordinal) == true) ?? Placeholder;

    /// Alive: with its renderer, its animator and its puppet.
    public Node Create(bool inMatch = false)
    {
        var renderer = new ModelRenderer(Model) { Material = { Outline = 3 } };
        var puppet = new HeroPuppet(renderer, this) { LooksUp = inMatch };
        return new Node(Name) { renderer, puppet.Animator, puppet };
    }
}
