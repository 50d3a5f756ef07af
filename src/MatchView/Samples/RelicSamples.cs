using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The icon of every relic and passive: large as in the shop, and small as in the header.</summary>
sealed class RelicIconsSample : ISample
{
    const int Columns = 10;

    public string Name => "relic-icons";

    public void Build(Scene scene)
    {
        var data = GorvashGameStaticModel.From(GameDataDocument.Assemble());
        var icons = data.AllRelics.Select(relic => relic.IconName)
            .Concat(data.gorvashCharacters.Values.Select(hero => data.GetSkillStaticModel(hero.pasiveSkill)?.IconName));

        var sheet = scene.Add(new Node("Sheet") { new Canvas(), new Image(Theme.Panel) });
        foreach (var (i, icon) in icons.Index())
        {
            var (x, y) = (i % Columns * 190 - 875, 445 - i / Columns * 178);
            sheet.Add(Pictures.Named(icon, Place.Centre(144, 144).Moved(x, y)));
            sheet.Add(Pictures.Named(icon, Place.Centre(46, 46).Moved(x + 88, y - 56)));
        }
    }
}

/// <summary>The effects of all skills, each on its own hero.</summary>
sealed class SkillEffectsSample() : RehearsalSample("skill-effects", 2.18f)
{
    const int Columns = 10;

    private protected override void Cast(Rehearsal stage)
    {
        foreach (var (i, effect) in SkillLooks.Effects().Index())
        {
            var hero = stage.Hero(HeroToy.All[i % HeroToy.All.Count], i % Columns * 2.1f - 9.4f, 6 - i / Columns * 3.1f, 180);
            Every(2, hero.Node, () => stage.Effects.SpawnAsChild(effect.Type, hero.Node).Play());
        }
    }
}

/// <summary>A real match in which each hero starts with a full set of relics.</summary>
sealed class BuildsSample : ISample
{
    public string Name => "builds";
    public float ShotAfter => 16;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new Rules(config) } });

    sealed class Rules(RuntimeConfig config) : MatchRules(config)
    {
        public override IEnumerable<SystemBase> CreateSystems() => [.. base.CreateSystems(), new Outfitter()];
    }

    sealed class Outfitter : SignalSystem, ISignalOnShopOpen
    {
        /// <summary>Relic ids by player index.</summary>
        static readonly string[][] Builds =
        [
            ["RELIC_029", "RELIC_040", "RELIC_035", "RELIC_027"],
            ["RELIC_004", "RELIC_030", "RELIC_037", "RELIC_046"],
            ["RELIC_027", "RELIC_020", "RELIC_038", "RELIC_028"],
            ["RELIC_017", "RELIC_018", "RELIC_025", "RELIC_036"],
        ];

        public void OnShopOpen(Frame frame, ushort phase)
        {
            if (phase > 0) return;

            foreach (var hero in frame.With<PlayerLink>())
                foreach (var id in Builds[frame.Get<PlayerLink>(hero).PlayerRef])
                    ShopUseCases.AddRelic(frame, id, hero);
        }
    }
}
