namespace Gorvash.Shell;

/// <summary>Clicks for as long as it is held: at once, again after half a second, and then faster and faster.</summary>
sealed class ButtonRepeatable : GorvashButton
{
    const float SecondClickDelay = .5f, StartClicksDelay = .2f, FinalClicksDelay = .05f, ClicksForFinalDelay = 25, SoundMinDelay = .07f;

    double _lastClick = double.NegativeInfinity;

    /// <summary>Number of clicks since the button was pressed down.</summary>
    public int ClicksCount { get; private set; }

    float Delay => ClicksCount switch
    {
        0 or 2 => StartClicksDelay,
        1 => SecondClickDelay,
        _ => float.Lerp(StartClicksDelay, FinalClicksDelay, MathF.Min(1, ClicksCount / ClicksForFinalDelay)),
    };

    protected override void OnUpdate()
    {
        if (!IsPressedDown) ClicksCount = 0;
        if (!IsPressedDown || !Interactable || Clock.RealTime < _lastClick + Delay) return;

        ClicksCount++;
        _lastClick = Clock.RealTime;
        if (_lastClick >= TimeLastClick + SoundMinDelay) base.OnClickDetected();
        else OnClickInvoke();

        // At the first click, the button is still being pressed down.
        if (ClicksCount > 1) Background.Node.Punch(.05f, Delay).InRealTime();
    }

    /// <summary>Does nothing, since releasing this button doesn't count as a click.</summary>
    protected override void OnClickDetected() { }
}
