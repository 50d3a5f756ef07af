using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Look;

public enum ToyFraming
{
    /// <summary>Every hero in the same size, with its feet at (0.5, 0.93) from the top left, so that one can replace another.</summary>
    Whole,

    /// <summary>The square that holds face and headdress.</summary>
    Face,
}

public enum ToyMood
{
    Idle,
    Cheering,
    Slumped,

    /// <summary>Grey, with the light in it switched off: the hero is locked, absent or not ready.</summary>
    Unlit,
}

/// <summary>A hero on a screen: the toy of the match, alive, in a square picture.</summary>
public sealed class CharacterDisplayerView : Component
{
    const float Pitch = 14, Distance = 14;

    /// <summary>
    /// The size of the whole picture in units of the world (`UnitsHigh`) and in lines (`Lines`), and the line on which the feet stand.
    /// </summary>
    const float UnitsHigh = 2.72f, Lines = 1024, Feet = 952;

    /// <summary>Null in a sample, which has no profile and so no asset bundles.</summary>
    [Inject(Optional = true)] readonly IAssetProvider? _assets = null;

    readonly ToyFraming _framing;
    readonly Studio _studio = new();
    readonly Camera _camera = new() { Background = Colour.Clear, Near = 8, Far = 30 };
    Node? _toy, _picture;

    CharacterDisplayerView(ToyFraming framing) => _framing = framing;

    public HeroToy? Hero { get; private set; }
    public ToyMood Mood { get; private set; }

    /// <summary>Whether a picture stands in for the toy.</summary>
    public bool IsPicture => _picture is not null;

    /// <summary>The toy's animator. Null before the first hero is shown, and while a picture stands in for the toy.</summary>
    public Animator? Animator => _toy?.Get<Animator>();

    /// <summary>Degrees by which the toy is turned away from the camera.</summary>
    public float Turn
    {
        get;
        set
        {
            field = value;
            _toy?.Yaw = 180 + value;
            _studio.Redraw();
        }
    }

    public static Node Create(Place place, ToyFraming framing)
    {
        var portrait = new CharacterDisplayerView(framing);
        var stage = new Node("Studio") { HasOwnSpace = true };
        stage.Add(portrait._studio);
        stage.Add(new Node("Camera") { portrait._camera });
        return new Node("CharacterDisplayer", place)
        {
            portrait,
            new LiveImage(portrait._studio),
            stage,
        };
    }

    /// <summary>Shows a hero, given by its own id or by that of a skin. Null shows the blank placeholder toy.</summary>
    public void Show(string? id, ToyMood mood = ToyMood.Idle)
    {
        var hero = HeroToy.Of(id);
        _picture?.Destroy();
        _picture = PictureOf(id, hero) is { } picture ? ShowPicture(picture, hero, mood) : null;
        Node.Require<LiveImage>().Enabled = !IsPicture;
        if (IsPicture) return;

        if (_toy is not null && hero == Hero && mood == Mood) return;
        // The movement of a slumped toy can't be undone, so a new toy is needed.
        if (_toy is null || hero != Hero || Mood == ToyMood.Slumped)
        {
            _toy?.Destroy();
            _toy = _studio.Node.Add(hero.Create());
            hero.Model.Prepare(Fineness.Fine);
            Frame(hero);
        }
        (Hero, Mood) = (hero, mood);

        var puppet = _toy!.Require<HeroPuppet>();
        puppet.Animator.SetBool(HeroPuppet.Cheering, mood == ToyMood.Cheering);
        if (mood == ToyMood.Slumped) puppet.Animator.SetTrigger(HeroPuppet.Defeated);
        _toy.Require<ModelRenderer>().Material.Lit = mood != ToyMood.Unlit;

        // Faces are too small for animation to show, and unlit toys don't move: both are drawn only once.
        _studio.Still = _framing == ToyFraming.Face || mood == ToyMood.Unlit;
        puppet.Enabled = puppet.Animator.Enabled = !_studio.Still;
        if (_studio.Still) _toy.Require<ModelRenderer>().Posture.Rest();
        _studio.Redraw();
    }

    /// <summary>
    /// Returns the shop's picture of a skin that is newer than this program and has no toy in it. Null for all other ids.
    /// </summary>
    Sprite? PictureOf(string? id, HeroToy hero) =>
        id is null || id == hero.SkinId || id == hero.HeroId ? null : _assets?.ProvideResourceByName<Sprite>($"SHOP_{id}");

    Node ShowPicture(Sprite picture, HeroToy hero, ToyMood mood)
    {
        _toy?.Destroy();
        _toy = null;
        (Hero, Mood) = (hero, mood);

        var (left, top, width) = Framed(hero);
        var whole = Place.Between(-left / width, 1 - (Lines - top) / width, (Lines - left) / width, 1 + top / width);
        var image = new Image(picture) { Material = new UIMaterial(Grey: mood == ToyMood.Unlit ? 1 : 0) };
        return Node.Add(new Node("Picture", Place.Fill) { new Clipping(), new Node("Whole", whole) { image } });
    }

    /// <summary>Returns the visible square of the whole picture, in lines.</summary>
    (float Left, float Top, float Width) Framed(HeroToy hero) => _framing == ToyFraming.Face ? hero.Face : (0, 0, Lines);

    void Frame(HeroToy hero)
    {
        var (left, top, width) = Framed(hero);
        var middle = new Vector2(left + width / 2f - Lines / 2, (Feet - top - width / 2f) / MathF.Cos(Pitch * Sums.Degree))
            * (UnitsHigh / Lines);
        _camera.FieldOfView = 2 * MathF.Atan(width / Lines * UnitsHigh / 2 / Distance) / Sums.Degree;
        _camera.Ink = 2.45f * Lines / width * (_framing == ToyFraming.Face ? 1.3f : 1);
        _camera.Aim(new Vector3(middle, 0), Pitch, Distance);
        _toy!.Yaw = 180 + Turn;
    }
}
