using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

/// <summary>The relic shop without a match: an upgrade, a new relic, and one that is too dear.</summary>
public class ShopSample : HudSample
{
    const int Souls = 245;

    public override string Name => "relic-shop";

    protected virtual eCustomerState[] States =>
        [eCustomerState.CHOOSING, eCustomerState.READY, eCustomerState.READY, eCustomerState.CHOOSING];

    protected override void Show(GameplayUISystem hud, Scene scene)
    {
        var data = QuickMatch.Content.Data;
        var texts = new RelicLocalizationService(data, scene.Scope.Resolve<Texts>());
        RelicCardUIModel Card(string id, int place)
        {
            var (relic, level) = (data.GetRelicStaticModel(id)!, place == 0 ? 1 : 0);
            return new(place, id, texts.GetRelicName(id), texts.GetRelicDescription(id, level), relic.IconName, relic.Rarity,
                level, relic.MaxLevel, relic.CostByLevel[level], isAffordable: place < 2);
        }

        var players = Players.Select((player, i) => new CharacterReadyUIModel(player.Name, player.Hero, States[i], i == 1, i == 0));
        hud.Header.SoulsCounter.RefreshAnimated(Souls);
        hud.Header.RelicsWidget.SetData(RelicsOf(player: 0));
        hud.ShopMenu.Show();
        hud.ShopMenu.SetData(new(1, true, 20, false, [Card("RELIC_005", 0), Card("RELIC_038", 1), Card("RELIC_003", 2)], [.. players]));
        hud.ShopMenu.RenewCards();
        hud.ShopMenu.TimerBarWidget.Refresh(new TimerBarUIModel(12, 20));
    }
}
