using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// Moves the camera: `UNLOCK`, `LOCK TARGET`, `CENTER TARGET 1.5`, `ZOOM 0.8 1`. It has no `DialogCommand` id, so scripts can't use it: no
/// scene of the game has a camera that it could move.
/// </summary>
sealed class DialogCommandCamera : DialogCommandTargetable
{
    const float Settling = .1f;

    string _action = "";
    float _zoom, _duration;

    [Inject] public ICameraService Camera { private get; init; } = null!;

    public override void Parse(ScriptLine line)
    {
        _action = line[1];
        if (_action == "ZOOM") _zoom = line.Number(2);
        else TargetId = line.Optional(2);
        if (line.Optional(3) is not null) _duration = line.Number(3);
    }

    public override IEnumerator<Wait> Process()
    {
        var target = TargetId is null ? null : FindTarget();
        switch (_action)
        {
            case "UNLOCK":
                Camera.Unlock();
                break;
            case "LOCK" or "CENTER" when target is null:
                Camera.Lock();
                break;
            case "LOCK":
                Camera.LockOnElement(target);
                break;
            case "CENTER":
                Camera.Lock();
                Camera.CenterOn(target.Position, _duration);
                yield return Wait.Seconds(_duration + Settling);
                break;
            case "ZOOM":
                Camera.ZoomTo(_zoom, _duration);
                yield return Wait.Seconds(_duration + Settling);
                break;
            default:
                Log.Error("Invalid camera command");
                break;
        }
    }
}
