/*
 * Plays the end of the mission: Begin calls Repair for RepairPropeller and Celebrate for
 * SuccessfulEnd. Repair swaps the loose propeller for the attached one, lets the hero back off and
 * has the engine fail. Then WaitFor runs twice: the first request leads to Fix, which ends in
 * another failure, and the second to Strike, which leads to SuccessfulEnd. Steps that belong to
 * the phase go into work, while short effects such as sounds and smoke are tied to the component
 * instead.
 */
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>How the engine is mended: with patience, and then with a good blow.</summary>
internal sealed partial class BrokenSubmarineMission
{
    // From the stern to the hero.
    private const float WaitingPlace = 3;
    /// <summary>
    /// Both places are measured sideways from the propeller. With the propeller at X 5 and the
    /// stern to the left, he waits at X 2 and works at X 4.6.
    /// </summary>
    private const float WorkingPlace = 0.4f;

    private const float SecondsToTurn = 1;

    private void Repair(CompositeDisposable work)
    {
        Audio.PlaySoundGroup("sfx_Zbv_vuw_submarine_propeller_reattach", propellerSnapPeg!.ApproachPosition());
        // A finger may have brought the propeller, and then the hero has nothing to let go of.
        if (Hero.Holds(Propeller))
        {
            holdBehaviourDescriptor.Run<IHoldActorBehaviour>(Hero).Behaviour?.Stop();
        }

        PutAway(Propeller);
        attachedPropeller!.SetActive(true);
        Particles.Sparkle.Spawn(attachedPropeller.Transform.Position, Quaternion.Identity);
        PlayScene(GoBack, () =>
        {
            // A finger can bring the propeller before the submarine was seen again, so its view
            // may still be in use here.
            LookAwayFromPropeller();
            TryToStart().Subscribe(_ => WaitFor(Fix, () => WaitFor(Strike, () => GoOnWith(BrokenSubmarinePhase.SuccessfulEnd), work), work))
                .AddTo(work);
        }, work);
    }

    /// <summary>Out of the way, where one sees his face.</summary>
    private Observable<Unit> GoBack() => Swim(Hero, GetPropellerInteractionPosition(WaitingPlace), 0.5f)
        .SelectMany(_ => FaceChild(Hero, SecondsToTurn));

    /// <summary>Everybody is glad too soon.</summary>
    private Observable<Unit> TryToStart() => Together(HeroSmallCelebrationStream(), DriverSmallCelebrationStream())
        .SelectMany(_ => FailToStart());

    /// <summary>
    /// Nothing goes on by itself: hero and driver complain once, then the deed waits until the
    /// child asks through the hero or the submarine.
    /// </summary>
    private void WaitFor(Func<Observable<Unit>> deed, Action then, CompositeDisposable work)
    {
        SerialDisposable waiting = new();
        work.Add(waiting);
        CompositeDisposable reactions = [];
        // Held in the serial slot, the reactions end either when Do empties it or when work is
        // disposed.
        waiting.Disposable = reactions;
        DriverNegativeReactionStream().Subscribe().AddTo(reactions);
        HeroNegativeReactionStream().Subscribe().AddTo(reactions);
        WhenAsked(Do, reactions, Hero, submarinePatrolController!);

        void Do()
        {
            // Emptying the slot first ends the complaints and the listening, so a second tap can't
            // start the deed twice.
            waiting.Disposable = null;
            PlayScene(deed, then, work);
        }
    }

    /// <summary>
    /// GoToWork thins the smoke and FailToStart brings it back, so the next wait begins with a
    /// smoking engine again.
    /// </summary>
    private Observable<Unit> Fix() => DrawWrench()
        .SelectMany(_ => GoToWork())
        .SelectMany(_ =>
        {
            Audio.PlaySoundGroup("sfx_Zbv_vuw_wrench_repair", wrench!.Transform.Position);
            return fixWithWrenchBehaviourDescriptor.Play(Hero);
        })
        .SelectMany(_ => GoBack())
        .SelectMany(_ => FailToStart());

    private Observable<Unit> Strike() => DrawWrench()
        .SelectMany(_ => GoToWork())
        .SelectMany(_ =>
        {
            // Timed to land half a second into the blow. The timer runs beside the animation, and
            // the chain waits only for the animation.
            After.Seconds(0.5f).Subscribe(_ =>
            {
                hitParticle.Spawn(attachedPropeller!.Transform.Position - Vector3.UnitZ, Quaternion.Identity);
                Audio.PlaySoundGroup("sfx_Zbv_vuw_wrench_strike_sub", wrench!.Transform.Position);
                submarine!.Transform.PunchScale(new Vector3(0.12f), 0.5f, vibrato: 5).Blended();
            }).AddTo(this);
            return hitWithWrenchBehaviourDescriptor.Play(Hero);
        })
        .SelectMany(static _ => After.Seconds(0.15f));

    /// <summary>Once he has it, he keeps it until all is well.</summary>
    private Observable<Unit> DrawWrench()
    {
        // True when Strike follows Fix. The value returned at once lets the chain go on without
        // drawing again.
        if (wrench!.ActiveSelf)
        {
            return Observable.Return(Unit.Default);
        }

        After.Seconds(0.4f).Subscribe(_ =>
        {
            wrench.SetActive(true);
            Audio.PlaySoundGroup("sfx_Zbv_vuw_wrench_reveal", wrench.Transform.Position);
        }).AddTo(this);
        return drawWrenchBehaviourDescriptor.Play(Hero);
    }

    /// <summary>As soon as he is at it, the smoke thins out.</summary>
    private Observable<Unit> GoToWork() => Swim(Hero, GetPropellerInteractionPosition(WorkingPlace), 0.3f)
        .SelectMany(_ => Face(Hero, body.GetPosition("propeller"), SecondsToTurn))
        .Do(_ => After.Seconds(0.55f).Subscribe(_ => Engine.DeactivatePersistentSmoke()).AddTo(this));

    /// <summary>
    /// Take(1) makes this one value for each attempt, so whatever is chained behind it runs once.
    /// The smoke returns only after that value.
    /// </summary>
    private Observable<Unit> FailToStart() => Engine.FailedStartAnimation().Take(1).Do(_ => Engine.ActivatePersistentSmoke());

    private Observable<Unit> HeroNegativeReactionStream() => negativeBehaviourDescriptor.Suggest(CastingService, Hero);

    private Observable<Unit> HeroSmallCelebrationStream() => LetHero(() => celebrateBehaviourDescriptor.Play(Hero));

    private Observable<Unit> DriverSmallCelebrationStream() => DriverSuggestedBehaviourStream(celebrateBehaviourDescriptor);

    /// <summary>
    /// The propeller turns at once, the submarine leaves after one second, and the mission ends
    /// after two. Reactions of driver and hero aren't in work, so they don't hang on that end.
    /// </summary>
    private void Celebrate(CompositeDisposable work)
    {
        submarinePropellerController!.StartPropeller();
        Audio.PlaySoundGroup("sfx_Zbv_vuw_submarine_fixed_engine_start", submarine!.Transform, follow: true);
        After.Seconds(1).Subscribe(_ =>
        {
            SceneEvents.OneShot(confettiSceneEvent!);
            Audio.TriggerCustomEvent("play_mission_success_music", Transform);
            // Undoes BreakApart in reverse: there the patrol stops before the submarine is
            // immobilized, here it is freed before the patrol resumes.
            Engine.SetImmobilized(false);
            submarinePatrolController!.ResumePatrol();
            DriverSmallCelebrationStream().Subscribe().AddTo(this);
            CelebrateHero();
        }).AddTo(work);
        After.Seconds(2).Subscribe(_ =>
        {
            Director.RemoveCameraTarget(submarineView);
            End(isSuccess: true);
        }).AddTo(work);
    }

    /// <summary>However he leaves, the spanner is away.</summary>
    private void CelebrateHero()
    {
        // If the hero can't be had, the spanner vanishes without its animation.
        if (TakeHero() is not { } stay)
        {
            HideWrench();
            return;
        }

        // HideWrench may run twice, from the timer and when the stay is undone. Its check of
        // ActiveSelf keeps the sound to one time.
        stay.Undo(HideWrench);
        After.Seconds(0.5f).Subscribe(_ => HideWrench()).AddTo(stay);
        stay.FreeAfter(Together(hideWrenchBehaviourDescriptor.Play(Hero), FaceChild(Hero, 0.5f))
            .SelectMany(_ => celebrateBehaviourDescriptor.Play(Hero)));
    }

    private void HideWrench()
    {
        if (wrench!.ActiveSelf)
        {
            Audio.PlaySoundGroup("sfx_Zbv_vuw_wrench_hide", wrench.Transform.Position);
            wrench.SetActive(false);
        }
    }
}
