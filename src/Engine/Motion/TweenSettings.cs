namespace Gorvash.Engine.Motion;

/// <summary>Settings that chain. Make them before the tween starts or goes into a sequence.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        /// <summary>A sequence keeps an even pace; ease its parts.</summary>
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

        /// <summary>So many rounds in all, or Tween.Forever.</summary>
        public T Looped(int rounds, LoopMode mode = LoopMode.Restart)
        {
            (tween.Loops, tween.LoopMode) = (rounds < 0 ? Tween.Forever : Math.Max(1, rounds), mode);
            return tween;
        }

        /// <summary>Goes on while game time is slowed or stopped.</summary>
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

        /// <summary>When it is over, whether completed or killed.</summary>
        public T OnKill(Action callback)
        {
            tween.Killed += callback;
            return tween;
        }
    }
}
