using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Bits of paper that flutter down through its rectangle, over and over.</summary>
public sealed class Confetti(int count) : Component
{
    static readonly Colour[] Colours = [Theme.Coral, Theme.Gain, Theme.Sky, Theme.Coins, Theme.Cream, Theme.Secondary];
    static readonly Sprite Paper = new Surface(3, Colour.White).ToSprite("paper");

    readonly List<(Image Image, Vector3 Luck)> _bits = [];
    float _age;

    protected override void OnCreated()
    {
        var random = new Random(count);
        for (var i = 0; i < count; i++)
        {
            var image = new Image(Paper, Colours[i % Colours.Length]);
            Node.Add(new Node("Bit", Place.Centre(12 + random.Next(5), 20 + random.Next(7))) { image });
            _bits.Add((image, new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle())));
        }
    }

    protected override void OnLateUpdate()
    {
        _age += Clock.RealDelta;
        var size = Node.Rect.Size;
        foreach (var (image, luck) in _bits)
        {
            var fallen = (luck.Y + _age * (.09f + .08f * luck.Z)) % 1;
            var swing = _age * (1.5f + 2 * luck.Z) + luck.Y * 40;
            image.Node.LocalPosition = new Vector3((luck.X - .5f) * size.X + 24 * MathF.Sin(swing), (.5f - fallen) * size.Y, 0);
            image.Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, swing * .7f + luck.X * 9);
            image.Node.LocalScale = new Vector3(1, .65f + .35f * MathF.Cos(swing * 2.3f), 1);
            image.Colour = image.Colour.WithAlpha(MathF.Min(1, MathF.Min(fallen * 20, (1 - fallen) * 5)));
        }
    }
}
