using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Every widget of the HUD at once.</summary>
class FightHudSample : HudSample
{
    static readonly Vector3[] Places = [new(0, 2, 0), new(-2, 2, -3), new(4, 2, -3), new(5, 2, 2)];
    static readonly float[] Health = [1140, 620, 210, 1380];

    public override string Name => "hud";

    protected virtual eMatchScoreState[] States =>
        [eMatchScoreState.ALIVE, eMatchScoreState.ALIVE, eMatchScoreState.ALIVE, eMatchScoreState.DEAD];

    protected virtual string News => "{2} defeated {3}";

    protected override void Show(GameplayUISystem hud, Scene scene)
    {
        scene.Add(new Node("Camera")).Add(new Camera { Background = Colour.Rgb(0xA8825F) }).Aim(Vector3.Zero, pitch: 50, distance: 22);
        for (var i = 0; i < Players.Length; i++) ShowHero(hud, i, scene.Add(new Node("Hero") { LocalPosition = Places[i] }));

        var foe = hud.EnemyHealthBarWidgetsPool.Spawn();
        foe.SetData(new FillBarUIModel(false, 100, 60), scene.Add(new Node("Foe") { LocalPosition = new Vector3(4, 1, -2) }), Vector2.Zero);

        hud.Header.TimerWidget.Refresh(107);
        var ultimate = new DefinitiveWidgetUIModel("sprite_definitive_hero_diz", 4, 14, eDefinitiveButtonStates.IN_COOLDOWN);
        hud.MobileButtonsManager.SetDefinitiveTechniqueData(ultimate);
        hud.Header.RelicsWidget.SetData(RelicsOf(player: 0));
        hud.Header.ScoresWidget.ShowRelics();
        hud.Header.ScoresWidget.SetData([.. Players.Select((player, i) => new MatchScoreUIModel(
            i, i == 0, i + 1, player.Hero, player.Name, i == 1, 1240 - 290 * i, new(i == 0, 1500, Health[i]),
            States[i], RelicsOf(i)))]);
        hud.Header.PingWidget.Refresh(IsReconnecting ? null : 34);
        hud.Header.SoulsCounter.RefreshAnimated(245);
        hud.Header.SoulsCounter.AddFreshNewSouls(15);
        hud.Header.AlteredStatesWidget.Show(eAlteredStateType.Burn, _ => 4 - (float)hud.Clock.Time % 4);
        hud.Header.AlteredStatesWidget.Show(eAlteredStateType.Cold, _ => 9 - (float)hud.Clock.Time % 9);
        hud.NotificationsWidget.Show(string.Format(News, [.. Players.Select(player => player.Name)]).ToUpperInvariant(), seconds: 60);
    }

    void ShowHero(GameplayUISystem hud, int index, Node hero)
    {
        var name = hud.NameWidgetsPool.Spawn();
        name.SetData(new NameUIModel(Players[index].Name, hasSeasonPass: index == 1), hero, new Vector2(0, 40));

        var bars = hud.CharacterHudsPool.Spawn();
        bars.SetData(new(new FillBarUIModel(index == 0, 1500, Health[index]), new CounterBarUIModel(2, 3, new(1, 2)), index == 2));
        bars.SetFollowData(hero, Vector2.Zero);
        bars.ShowSilence(States[index] == eMatchScoreState.SILENT);

        var stickers = hud.StickerHolderWidgetsPool.Spawn();
        stickers.SetData(hero, new Vector2(96, -16));
        stickers.Show((eStickerType)index);
    }
}
