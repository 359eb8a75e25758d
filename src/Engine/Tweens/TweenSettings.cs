namespace Engine;

/// <summary>Settings that every tween has, to be strung together: <c>door.RotateTo(open, 1).Ease(Ease.OutBack).OnComplete(Ring)</c>.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        public T Ease(Ease ease)
        {
            tween.Easing = ease;
            tween.EasingCurve = null;
            return tween;
        }

        /// <summary>The curve runs over times from 0 to 1; its value 1 is the end of the way.</summary>
        public T Ease(Curve curve)
        {
            tween.EasingCurve = curve;
            return tween;
        }

        /// <summary>Waits once, before the first loop. The start value is read when the wait is over.</summary>
        public T Delay(float seconds)
        {
            tween.Delay = Math.Max(0, seconds);
            return tween;
        }

        public T Repeat(int times, TweenLoop loop = TweenLoop.Restart)
        {
            tween.Times = Math.Max(1, times);
            tween.Loops = loop;
            return tween;
        }

        public T LoopForever(TweenLoop loop = TweenLoop.Restart)
        {
            tween.Times = Tween.Endless;
            tween.Loops = loop;
            return tween;
        }

        /// <summary>Adds the given end value to the value that the tween finds when it begins.</summary>
        public T Relative(bool isRelative = true)
        {
            tween.IsRelative = isRelative;
            return tween;
        }

        /// <summary>Takes the seconds given as a speed: units per second, or degrees per second for a turn.</summary>
        public T SpeedBased(bool isSpeedBased = true)
        {
            tween.IsSpeedBased = isSpeedBased;
            return tween;
        }

        public T Clock(TweenClock clock)
        {
            tween.Clock = clock;
            return tween;
        }

        /// <summary>
        /// Whom the tween counts for in <c>KillTweens</c> and its like, if not the object that it changes. It ends with either.
        /// </summary>
        public T Target(object target)
        {
            tween.Target = target;
            return tween;
        }

        /// <summary>When it begins to move: after the delay, before the first value is written.</summary>
        public T OnStart(Action callback)
        {
            tween.Begun += callback;
            return tween;
        }

        /// <summary>After every step, when the value has been written.</summary>
        public T OnStep(Action callback)
        {
            tween.Stepped += callback;
            return tween;
        }

        /// <summary>When it has reached its end, not when it was killed.</summary>
        public T OnComplete(Action callback)
        {
            tween.Completed += callback;
            return tween;
        }

        /// <summary>When it is over in whatever way: killed, ended with its target, or completed.</summary>
        public T OnKill(Action callback)
        {
            tween.Ended += callback;
            return tween;
        }
    }
}
