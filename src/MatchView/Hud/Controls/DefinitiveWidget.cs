using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

public enum eDefinitiveButtonStates { IN_COOLDOWN, READY }

/// <summary>The state of the ultimate's button. `CurrentCooldown` is the time left, `TotalCooldown` the whole, in seconds.</summary>
public readonly record struct DefinitiveWidgetUIModel(
    string icon, float CurrentCooldown, float TotalCooldown, eDefinitiveButtonStates State);

/// <summary>The ultimate's button. It fills up while the ultimate cools down, and then becomes a stick to aim it with.</summary>
public sealed class DefinitiveWidget : WidgetWithStates<DefinitiveWidgetUIModel>
{
    [Assigned] public JoystickPositionBehaviour Joystick = null!;

    eDefinitiveButtonStates _shown;

    public bool IsReady => _shown == eDefinitiveButtonStates.READY;

    /// <summary>Called for every picture.</summary>
    public override void RefreshData()
    {
        if (CurrentState is not null && Model.State == _shown) Refresh();
        else SetState(_shown = Model.State);
    }
}

sealed class DefinitiveInCooldownState() : StateWidget<DefinitiveWidgetUIModel>(eDefinitiveButtonStates.IN_COOLDOWN), IKeyHandler
{
    /// <summary>The texts for the seconds, so that the label doesn't allocate a new string every second.</summary>
    static readonly string[] Numbers = [.. Enumerable.Range(0, 100).Select(number => $"{number}")];

    [Assigned] internal IconWidget DimIcon = null!, FilledIcon = null!;
    [Assigned] internal Image CooldownBar = null!, FilledFace = null!;
    [Assigned] internal Label SecondsLabel = null!;

    public override void Refresh()
    {
        DimIcon.Load(Model.icon);
        FilledIcon.Load(Model.icon);

        var filled = Model.TotalCooldown > 0 ? 1 - Model.CurrentCooldown / Model.TotalCooldown : 0;
        CooldownBar.FillAmount = FilledFace.FillAmount = FilledIcon.Image.FillAmount = filled;
        SecondsLabel.Text = Numbers[Math.Clamp((int)MathF.Ceiling(Model.CurrentCooldown), 0, Numbers.Length - 1)];
    }

    /// <summary>Enlarges the remaining seconds for a moment if the player tries to fire the ultimate too early.</summary>
    void IKeyHandler.OnKeys(InputState keys)
    {
        if (DefinitiveKeys.WerePressed(keys)) SecondsLabel.Node.Punch(1, .4f);
    }
}

sealed class DefinitiveReadyState() : StateWidget<DefinitiveWidgetUIModel>(eDefinitiveButtonStates.READY)
{
    /// <summary>Seconds that a press may last as a mere tap. After that, the hint appears that says how to cancel the aim.</summary>
    const float TapSeconds = .25f;

    const float WaveSeconds = 1.1f, WaveGrowth = 0.32f;

    [Inject(Optional = true)] readonly IGameplayTutorialService? _tutorial = null;

    [Assigned] internal JoystickPositionBehaviour Joystick = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Image Waves = null!;
    [Assigned] internal Node Keys = null!, WayBack = null!;

    float _heldFor;

    public override void OnStateEnter()
    {
        Joystick.PlaceJoystickToDefaultPos();
        Waves.Node.Active = true;
    }

    public override void Refresh() => Icon.Load(Model.icon);

    protected override void InitializeInternal() => Joystick.Initialize();

    protected override void SubscribeToEventsInternal()
    {
        Joystick.onPointerDown += HideWaves;
        Joystick.onPointerUp += OnDefinitiveUsed;
    }

    protected override void UnSubscribeToEventsInternal()
    {
        Joystick.onPointerDown -= HideWaves;
        Joystick.onPointerUp -= OnDefinitiveUsed;
    }

    protected override void TickInternal(float deltaTime)
    {
        var spread = TimeElapsed / WaveSeconds % 1;
        Waves.Node.LocalScale = new Vector3(1 + WaveGrowth * Ease.OutQuad.At(spread));
        Waves.Colour = Waves.Colour.WithAlpha(1 - spread);
        if (Joystick.IsCalledOff) Waves.Node.Active = true;

        _heldFor = Joystick.IsPointerDown ? _heldFor + deltaTime : 0;
        WayBack.Active = _heldFor > TapSeconds;
        Keys.Active = !WayBack.Active;
    }

    void HideWaves() => Waves.Node.Active = false;

    void OnDefinitiveUsed() => _tutorial?.SendWhileRunning(IGameplayTutorialService.DefinitiveUsed);
}
