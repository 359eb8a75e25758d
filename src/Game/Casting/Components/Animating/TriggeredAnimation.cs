using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Asks for a state for each subscriber and passes on what it reports about itself, to its end. Who asks for what plays already hears the
/// rest.
/// </summary>
internal sealed class TriggeredAnimation(AnimatorComponent actor, AnimationTriggerVo trigger) : Observable<AnimationDataVo>
{
    protected override IDisposable SubscribeCore(Observer<AnimationDataVo> observer)
    {
        Animator animator = actor.Animator;
        if (!animator.HasParameter(trigger.StartTrigger) || !animator.HasParameter(trigger.StopTrigger))
        {
            return Observable.Return(CouldNotActivate(trigger)).Subscribe(observer);
        }

        animator.ResetTrigger(trigger.StopTrigger);
        animator.SetTrigger(trigger.StartTrigger);
        return actor.AnimationEmittedStream.Subscribe(new Play(animator, trigger, observer));
    }

    private static AnimationDataVo CouldNotActivate(AnimationTriggerVo trigger) => new(trigger.AnimatorStateId!, AnimationPhase.CouldNotActivate, 0);

    private sealed class Play : Relay<AnimationDataVo, AnimationDataVo>
    {
        /// <summary>A state that has not begun by then will not come.</summary>
        private const float SecondsToBegin = 0.4f;

        private readonly Animator animator;
        private readonly AnimationTriggerVo trigger;
        private readonly ITimer patience;
        private bool hasBegun;
        private bool hasEnded;

        public Play(Animator animator, AnimationTriggerVo trigger, Observer<AnimationDataVo> observer)
            : base(observer)
        {
            (this.animator, this.trigger) = (animator, trigger);
            patience = GameTime.Scaled.CreateTimer(static play => ((Play)play!).GiveUp(), this,
                GameTime.Span(SecondsToBegin), Timeout.InfiniteTimeSpan);
        }

        protected override void OnNextCore(AnimationDataVo report)
        {
            if (report.StateID != trigger.AnimatorStateId)
            {
                return;
            }

            // What fades out was over before this was asked for.
            hasBegun |= !report.IsLeaving;
            if (!hasBegun)
            {
                return;
            }

            patience.Change(GameTime.Span(SecondsToBegin), Timeout.InfiniteTimeSpan);
            hasEnded = report.AnimationPhase is AnimationPhase.EndedNaturally or AnimationPhase.EndedEarly;
            Listener.OnNext(report);
            if (hasEnded)
            {
                this.OnCompleted();
            }
        }

        /// <summary>What has ended already must not be stopped: the same trigger would end the move that took its place.</summary>
        protected override void DisposeCore()
        {
            patience.Dispose();
            if (!hasEnded && animator.Exists())
            {
                animator.SetTrigger(trigger.StopTrigger);
            }
        }

        private void GiveUp()
        {
            Log.Info($"catching timeout: Nothing came for {SecondsToBegin} s. for {trigger.AnimatorStateId}");
            animator.ResetTrigger(trigger.StartTrigger);
            Listener.OnNext(CouldNotActivate(trigger));
            this.OnCompleted();
        }
    }
}
