using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;

namespace Gorvash.Look;

/// <summary>
/// The toy of a hero in one of its skins: a vessel with a light in it. Its head must tell which hero it is, also from above.
/// </summary>
public sealed class HeroToy : Toy
{
    const string DefaultSkin = "DEFAULT";

    internal HeroToy(string name, Action<ModelBuilder> build, Stance rest, Feat feat) : base(name, build)
    {
        Rest = rest;
        Feat = feat;
        SkinId = DefaultSkinId;
    }

    [SetsRequiredMembers]
    HeroToy(HeroToy hero, string skin, Action<ModelBuilder> build, int number, uint tone, float taller)
        : this(hero.Name, build, hero.Rest, hero.Feat)
    {
        SkinId = hero.SkinPrefix + skin;
        Number = number;
        Height = hero.Height + taller;
        Tone = Colour.Rgb(tone);
        Blow = hero.Blow;
        UltimateRows = hero.UltimateRows;
        UltimateDamage = hero.UltimateDamage;
        States = hero.States;
        HoldingSide = hero.HoldingSide;
        Floppiness = hero.Floppiness;
        Seat = hero.Seat;

        // The portrait grows upward with the headdress, though less: a tip may be cut, but the face must stay large.
        var more = (int)(taller * 220);
        Face = (hero.Face.Left - more / 2, hero.Face.Top - more, hero.Face.Width + more);
    }

    /// <summary>All heroes, each in its default skin.</summary>
    public static IReadOnlyList<HeroToy> All => field ??= [.. Everybody.Where(toy => !toy.IsSkin && toy != Placeholder)];

    public static IReadOnlyList<HeroToy> Skins => field ??= [.. Everybody.Where(toy => toy.IsSkin)];

    /// <summary>The toy that is shown for a free place, and for a hero without a toy.</summary>
    public static HeroToy Placeholder => Nobody.Toy;

    public string HeroId => field ??= $"HERO_{Name.ToUpperInvariant()}";
    public string DefaultSkinId => SkinPrefix + DefaultSkin;
    public string SkinId { get; }

    /// <summary>The background colour of the hero's portraits.</summary>
    public required Colour Tone { get; init; }

    /// <summary>The square that holds face and headdress, in a picture of the whole toy 1024 wide.</summary>
    public required (int Left, int Top, int Width) Face { get; init; }

    /// <summary>How the hero's body moves in its basic attack.</summary>
    public required Blow Blow { get; init; }

    /// <summary>The rows about the ultimate on the hero's page.</summary>
    public required eTechnique[] UltimateRows { get; init; }

    /// <summary>The stat that sets the damage of the ultimate.</summary>
    public EStatType UltimateDamage { get; init; } = EStatType.DefinitiveAttackDamage;

    /// <summary>How altered states look that only this hero causes.</summary>
    public AlteredStateLook[] States { get; init; } = [];

    internal Stance Rest { get; }
    internal Feat Feat { get; }
    internal int HoldingSide { get; init; } = 1;

    /// <summary>How far the headdress swings.</summary>
    internal float Floppiness { get; init; } = 1;

    /// <summary>
    /// How far the body sinks when the hero sits down. It is less for a robe or a shield that reaches
    /// the floor, or the picture's edge would cut it.
    /// </summary>
    internal float Seat { get; init; } = 0.24f;

    bool IsSkin => SkinId != DefaultSkinId;

    static HeroToy[] Everybody => field ??= FindAll<HeroToy>();

    string SkinPrefix => field ??= $"SKIN_{Name.ToUpperInvariant()}_";

    /// <summary>
    /// Returns the toy for the id of a skin or a hero. A skin without a toy gets that of its hero, and any other id the placeholder.
    /// </summary>
    public static HeroToy Of(string? id) =>
        Skins.FirstOrDefault(toy => toy.SkinId == id)
        ?? All.FirstOrDefault(toy => toy.HeroId == id || id?.StartsWith(toy.SkinPrefix, StringComparison.Ordinal) == true)
        ?? Placeholder;

    /// <summary>Creates an animated toy, with its renderer, animator and puppet.</summary>
    public Node Create(bool inMatch = false)
    {
        var renderer = new ModelRenderer(Model) { Material = { Outline = 3 } };
        var puppet = new HeroPuppet(renderer, this) { LooksUp = inMatch };
        return new Node(Name) { renderer, puppet.Animator, puppet };
    }

    /// <summary>Creates the toy of a skin: a model of its own, which stands and moves as this hero does.</summary>
    internal HeroToy InSkin(string skin, Action<ModelBuilder> build, int number, uint tone, float taller = 0) =>
        new(this, skin, build, number, tone, taller);
}

/// <summary>What a row about an ultimate on a hero's page shows.</summary>
public enum eTechnique : byte
{
    DAMAGE,
    BUFF_DAMAGE,
    BUFF_REDUCTION_ATTACK_TIME,
    BUFF_DURATION,
    RECOIL,
    DURATION_INMOVILIZATION,
    LIFE_STEAL,
    BUFF_SPEED,
    DEBUFF_DURATION,
    PUDDLE_DURATION,
    DURATION,
    CURSE_DURATION,
}

/// <summary>How a hero stands at rest, facing the camera. Left and right are the viewer's: the right hand is at +x.</summary>
sealed record Stance
{
    public Vector3 LeftHand { get; init; } = new(-0.52f, 0.56f, 0.16f);
    public Vector3 RightHand { get; init; } = new(0.52f, 0.56f, 0.16f);
    public Vector3 LeftFoot { get; init; } = new(-0.20f, 0, 0.02f);
    public Vector3 RightFoot { get; init; } = new(0.20f, 0, 0.02f);

    /// <summary>Degrees by which the head tilts back (`HeadTilt`) and to the side (`HeadRoll`).</summary>
    public float HeadTilt { get; init; } = 3;
    public float HeadRoll { get; init; }

    public Vector3 Hand(int side) => side < 0 ? LeftHand : RightHand;

    /// <summary>Roughly how many degrees above the shoulder a hand is held.</summary>
    public float Raised(int side) => float.RadiansToDegrees(MathF.Atan2(Hand(side).Y - 0.8f, MathF.Abs(Hand(side).X) - 0.28f));
}
