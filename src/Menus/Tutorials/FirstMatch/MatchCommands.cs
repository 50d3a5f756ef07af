using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Menus;

/// <summary>A dialog command that sends an order to the first match. It doesn't lock or unlock the player's input.</summary>
abstract class DialogCommandToMatch : DialogCommandBase
{
    /// <summary>Time in which at least one tick carries the order out, before the script's next line runs.</summary>
    const float Seconds = .04f;

    [Inject] public SimulationRunner Runner { private get; init; } = null!;

    [Inject] public TutorialScene Scene { protected get; init; } = null!;

    public override eLockType BlockType => eLockType.None;

    protected abstract Command Order { get; }

    public override IEnumerator<Wait> Process()
    {
        Runner.SendForOwnHero(Order);
        yield return Wait.Seconds(Seconds);
    }
}

[DialogCommand("PAUSE_GAME")]
sealed class DialogCommandTutorialPauseGame : DialogCommandToMatch
{
    protected override Command Order => new Tutorial_PauseGame();

    public override IEnumerator<Wait> Process()
    {
        Scene.Hud.MobileButtonsManager.SetJoystickToDefault();
        return base.Process();
    }
}

[DialogCommand("RESUME_GAME")]
sealed class DialogCommandTutorialResumeGame : DialogCommandToMatch
{
    protected override Command Order => new Tutorial_ResumeGame();

    public override IEnumerator<Wait> Process()
    {
        yield return Wait.For(base.Process());
        Scene.Hud.MobileButtonsManager.SetJoystickToDefault();
    }
}

/// <summary>`{SPAWN_ENEMY_AT 2.5 -1}`</summary>
[DialogCommand("SPAWN_ENEMY_AT")]
sealed class DialogCommandTutorialSpawnEnemyAt : DialogCommandToMatch
{
    Vector2 _position;

    protected override Command Order => new Tutorial_SpawnEnemyAt { Position = _position.ToFixed() };

    public override void Parse(ScriptLine line) => _position = new Vector2(line.Number(1), line.Number(2));
}

[DialogCommand("FIRST_BATTLE_FINISHED")]
sealed class DialogCommandTutorialFirstBattleFinished : DialogCommandToMatch
{
    protected override Command Order => new Tutorial_FirstBattleFinished();
}

[DialogCommand("SHOP_OPEN")]
sealed class DialogCommandTutorialShopOpen : DialogCommandToMatch
{
    protected override Command Order => new Tutorial_ShopOpen();
}

[DialogCommand("SHOP_START_TIMER")]
sealed class DialogCommandTutorialShopStartTimer : DialogCommandToMatch
{
    protected override Command Order => new Tutorial_ShopStartTimer();
}

[DialogCommand("DEFINITIVE_FORCE_READY")]
sealed class DialogCommandTutorialDefinitiveForceReady : DialogCommandToMatch
{
    protected override Command Order => new Tutorial_DefinitiveForceReady();
}

/// <summary>Fires the hero's ultimate where the player has last aimed, or else straight ahead.</summary>
[DialogCommand("DEFINITIVE_TRIGGER")]
sealed class DialogCommandTutorialDefinitiveTrigger : DialogCommandToMatch
{
    protected override Command Order =>
        new Tutorial_DefinitiveTrigger { Direction = (Scene.LastAim == Vector2.Zero ? Vector2.UnitY : Scene.LastAim).ToFixed() };
}

/// <summary>
/// `{POINT_GAMEPLAY AT (100,-40)}` points at a place, measured from the middle of the window. `{POINT_GAMEPLAY HIDE}` hides the pointer.
/// </summary>
[DialogCommand("POINT_GAMEPLAY")]
sealed class DialogCommandTutorialGameplayPoint : DialogCommandBase
{
    const string Middle = "Middle";

    Vector2? _place;

    [Inject] public TutorialScene Scene { private get; init; } = null!;

    [Inject] public PointerService Pointers { private get; init; } = null!;

    public override void Parse(ScriptLine line) => _place = line[1] == "HIDE" ? null : line.ParseToVector2(2);

    public override IEnumerator<Wait> Process()
    {
        if (!Scene.IsTutorialSceneLoaded) Log.Error("Couldn't find ScreenPointer for Gameplay Tutorial.");
        else if (_place is { } place) Pointers.PointToInterface(MiddleOf(Scene.Hud.Node), place, ePointerType.Hand);
        else Pointers.HideScreenPointer();
        yield break;
    }

    /// <summary>Returns a node in the middle of the window. It has no size, since the hand would point at its edge instead.</summary>
    static Node MiddleOf(Node hud) => hud.Find(Middle) ?? hud.Add(new Node(Middle, Place.Centre(0, 0)));
}
