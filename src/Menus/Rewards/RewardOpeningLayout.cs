using Gorvash.Engine.World;

namespace Gorvash.Menus;

static class RewardOpeningLayout
{
    static readonly Gradient Flash = Gradient.Fading(Theme.Cream, 0);

    static readonly UIEmitter[] Unwrapping =
    [
        new("particle_glow") { Burst = 1, Life = .3f, Size = 700, Glow = 1, Colours = Flash },
        new("particle_ring") { Burst = 1, Life = .4f, Size = 620, Growth = new((0, .3f), (1, 1)), Colours = Flash },
        new("particle_spark") { Burst = 16, Life = (.4f, .8f), Speed = (700, 1400), Drag = 4, Size = (28, 60), Colours = Flash },
        Scraps(Theme.Coral),
        Scraps(Theme.Coins),
    ];

    public static Node Build()
    {
        var view = new RewardOpeningMenuView();
        var strip = Lists.Scrolling("Rewards", Axis.Horizontal, Place.Fill, gap: 0, out var items).As(out view.Strip);
        items.With(view.Rewards = new(Reward, initialSize: 0));
        return Frames.Bare(view,
            Backdrops.Violet(),
            new Node("Confetti") { new Confetti(40) },
            strip,
            Labels.Blank("Title", Theme.Result, Place.TopCentre(1600, 144).Inset(0, 32)).With(new Arrival(up: 80)).As(out view.Title),
            ResourceConversionWidget.Layout(Place.BottomCentre(Place.Hug, 64).Inset(0, 192), Theme.Head).As(out view.Conversion),
            Buttons.Big("Collect", "UI_REWARD_COLLECT", Theme.Gold, Place.BottomCentre(420, 136).Inset(0, Theme.EndMargin), Theme.Big)
                .With(new Arrival(scale: .5f) { Delay = .2f })
                .As(out view.CollectButton));
    }

    static Node Reward()
    {
        var reward = new RewardWidget();
        return new Node("Reward", Place.Item(0, 0)) {
            reward,
            // The burst is drawn behind the prize, so that the prize's name can be read at once.
            new Node("Burst", Place.Centre(0, 0).Moved(0, 60)) { new UIParticles(Unwrapping).As(out reward.Burst) },
            Heap(reward).As(out reward.HeapSide),
            Toy(reward).As(out reward.ToySide),
            Pictures.Named("icon_gift", Place.Centre(260, 260).Moved(0, 60)).As(out reward.Gift),
        };
    }

    static Node Heap(RewardWidget reward)
    {
        var heap = reward.Heap = new ResourceWidget { IconSize = eResourceIconSize.BIG, NameInResourceColour = true };
        return new Node("Heap", Place.Centre(420, 560)) {
            heap,
            new Arrival(scale: .3f),
            Backdrops.Rays(Place.Centre(860, 860).Moved(0, 80)).As(out reward.HeapLight),
            Pictures.Named(null, Place.Centre(340, 340).Moved(0, 80)).With(new Swaying(2.4f) { Up = 8 }).As(out heap.Icon),
            Labels.Blank("Amount", Theme.Title, Place.Bottom(96).Inset(0, 76)).As(out heap.AmountLabel),
            Labels.Blank("Name", Theme.Number, Place.Bottom(48).Inset(0, 28)).As(out heap.NameLabel),
        };
    }

    static Node Toy(RewardWidget reward) => new("Toy", Place.Centre(1200, 680)) {
        new Arrival(scale: .3f),
        Backdrops.Rays(Place.Centre(1200, 1200).Moved(-320, 0)),
        Displayers.OnPodium(Place.At(30, 520, 500, 194), toySize: 640, spins: true).As(out reward.Toy),
        Panels.Plate("About", Theme.Panel, Place.At(600, 130, 580, 420)).Holding(
            Labels.Blank("Name", Theme.Title, Place.At(36, 24, 508, 96), Align.Left).As(out reward.Name),
            Pictures.Named(null, Place.At(34, 124, 52, 52)).As(out reward.ArchetypeIcon),
            Labels.Blank("Kind", Theme.Number, Place.At(96, 126, 440, 48), Align.Left, Theme.Secondary).As(out reward.ArchetypeName),
            Labels.Sentence("Description", Place.At(36, 196, 508, 196), Align.TopLeft, Theme.Message).As(out reward.Description)),
    };

    static UIEmitter Scraps(Colour colour) => new("particle_paper")
    {
        Burst = 12, Life = (.7f, 1.1f), Spread = 200, Speed = (600, 1300), Gravity = 1800, Drag = 1.5f, Size = (24, 44), Spin = (-600, 600),
        Colours = Gradient.Fading(colour, .7f),
    };
}
