using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The root of the HUD. It initialises and disposes all widgets in its layout, and ticks them while the match plays.</summary>
public sealed class GameplayUISystem : BaseWidget
{
    [Assigned] internal Canvas Canvas = null!;
    [Assigned] internal DangerGlow Danger = null!;

    [Assigned] public Node UIContainer = null!;
    [Assigned] public GamePlayHeader Header = null!;
    [Assigned] public MobileButtonsManager MobileButtonsManager = null!;
    [Assigned] public WidgetInstancePool<NameWidget> NameWidgetsPool = null!;
    [Assigned] public WidgetInstancePool<CharacterHudWidget> CharacterHudsPool = null!;
    [Assigned] public WidgetInstancePool<EnemyHealthBar> EnemyHealthBarWidgetsPool = null!;
    [Assigned] public WidgetInstancePool<StickerHolderWidget> StickerHolderWidgetsPool = null!;
    [Assigned] public FloatingNumbersPool<DamageWidget> DamageWidgetsPool = null!;
    [Assigned] public FloatingNumbersPool<HealingWidget> HealingWidgetsPool = null!;
    [Assigned] public GameplayShopMenu ShopMenu = null!;
    [Assigned] public LeaderboardMenu LeaderboardMenu = null!;
    [Assigned] public GameplayReadyScreenMenu ReadyScreenMenu = null!;
    [Assigned] public GameplayStartScreenMenu StartScreenMenu = null!;
    [Assigned] public IngameNotificationWidget NotificationsWidget = null!;

    List<GameplayMenu> Menus => field ??= Node.GetAllInChildren<GameplayMenu>();

    public bool IsAnyMenuShown => Menus.Exists(menu => menu.IsShown);

    /// <summary>Shows a damage number. If it overlaps another number, it is moved aside.</summary>
    public void ShowDamage(float damage, Vector3 position, Vector2 offset)
    {
        if (damage < .5f) return;
        var number = DamageWidgetsPool.Spawn();
        number.SetData(damage, position, offset);
        if (DamageWidgetsPool.CheckOverlapping(number)) number.PositionAtRandomOffset();
    }

    /// <summary>
    /// Shows how much health the player's hero regains. Amounts in quick succession are added up in one number.
    /// There is never a second number, since both would be in the same place.
    /// </summary>
    public void ShowHealing(float amount, Node hero, Vector2 offset)
    {
        if (HealingWidgetsPool.Live is [.., { CanGrow: true } last])
        {
            last.Add(amount);
            return;
        }

        if (amount < .5f) return;
        if (HealingWidgetsPool.Live is [.., var old]) HealingWidgetsPool.Despawn(old);
        HealingWidgetsPool.Spawn().SetData(amount, hero, offset);
    }

    public void EnableUI()
    {
        UIContainer.Active = true;
        EnableCamera();
    }

    public void DisableUI()
    {
        DisableCamera();
        UIContainer.Active = false;
    }

    public void EnableCamera() => Canvas.Enabled = true;

    /// <summary>Stops drawing the HUD. Its widgets go on running.</summary>
    public void DisableCamera() => Canvas.Enabled = false;
}

/// <summary>Registers the HUD. The scene that uses it must add `GameplayUISystem.Node`, and initialise and dispose the HUD.</summary>
sealed class GameplayUIInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(_ => GameplayUILayout.Build()).SingleInstance().ExternallyOwned();
        builder.Register((GameplayUISystem hud) => hud.Header).ExternallyOwned();
        builder.Register((GameplayUISystem hud) => hud.ShopMenu).ExternallyOwned();
        builder.Register((GameplayUISystem hud) => hud.LeaderboardMenu).ExternallyOwned();
        builder.Register((GameplayUISystem hud) => new ShownMenus(hud.Header, hud.MobileButtonsManager)).SingleInstance();
        builder.RegisterType<AlteredStatesUISettings>().SingleInstance();
    }
}
