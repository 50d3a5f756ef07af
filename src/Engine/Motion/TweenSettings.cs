namespace Gorvash.Engine.Motion;

/// <summary>Chainable settings of a tween. Call them before the tween starts or is added to a sequence.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        /// <summary>Sets the easing. It has no effect on a sequence: ease the tweens in it instead.</summary>
        public T Eased(Ease ease, float overshoot = Eases.UsualOvershoot)
        {
            (tween.Ease, tween.Overshoot) = (ease, overshoot);
            return tween;
        }

        public T Delayed(float seconds)
        {
            tween.Delay = seconds;
            return tween;
        }

        /// <summary>Plays the tween `rounds` times in all, or endlessly with `Tween.Forever`.</summary>
        public T Looped(int rounds, LoopMode mode = LoopMode.Restart)
        {
            (tween.Loops, tween.LoopMode) = (rounds < 0 ? Tween.Forever : Math.Max(1, rounds), mode);
            return tween;
        }

        /// <summary>Lets the tween run in real time, so that it goes on while game time is slowed or stopped.</summary>
        public T InRealTime()
        {
            tween.UsesRealTime = true;
            return tween;
        }

        public T OnComplete(Action callback)
        {
            tween.Completed += callback;
            return tween;
        }

        /// <summary>Adds a callback for the end of the tween, whether it completes or is killed.</summary>
        public T OnKill(Action callback)
        {
            tween.Killed += callback;
            return tween;
        }
    }
}
