/*
 * Sends dance triggers to animators in time with the music. OnStart notes when the music is
 * toggled and hands actors with an animator to Watch, which ties their dancing trait to the
 * signals from Turns. Those come on the beat and at a touch, and both move the same counter on.
 */
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// Whoever is marked as dancing dances to the beat, one dance after the other. Everybody begins with another one,
/// and changes to the next at a touch.
/// </summary>
public sealed class KeepsDancing : Component
{
    private const float DanceSeconds = 4;

    private static readonly Move[] Steps = [Dances.Bounce, Dances.Sway, Dances.Twist];

    [Required] public DanceActivity? disco;

    private float startedAt;
    private int dancers;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        disco!.MusicToggled.Subscribe(_ => startedAt = Time.Now).AddTo(this);
        castingService.ActorsWithComponent<IAnimatorComponent>(allNonNull: true)
            .Subscribe(pair => Watch(pair.Actor, pair.Component!.Animator)).AddTo(this);
    }

    private void Watch(IActor actor, Animator body)
    {
        // The counter belongs to this actor and outlives a pause, so it resumes with the dance
        // after its last. The second actor begins with Sway, the fourth with Bounce again.
        int next = dancers++;
        actor.GetTrait(Traits.Dancing)
            .While(() => Turns(actor))
            .Until(actor.OnDestroyed)
            .Subscribe(_ => body.SetTrigger(Steps[next++ % Steps.Length].Start))
            .AddTo(this);
        // The first report is skipped, so that nobody is told to stop who hasn't danced yet.
        actor.GetTrait(Traits.Dancing).Skip(1).Where(isDancing => !isDancing).Until(actor.OnDestroyed)
            .Subscribe(_ => body.SetTrigger(Move.StopEmotions)).AddTo(this);

        // Others walk round a dancer, not through it.
        actor.GetTrait(Traits.Dancing).Skip(1).Until(actor.OnDestroyed)
            .Subscribe(isDancing => actor.GetActorComponent<IMovementComponent>()?.SetObstacleState(isDancing)).AddTo(this);
    }

    /// <summary>Each time that another dance begins.</summary>
    private Observable<Unit> Turns(IActor actor)
    {
        // Waits for the next beat: 1.3 seconds after the start, 0.3 of the current beat are over
        // and 0.2 remain. Four seconds are eight beats, so later changes stay on the beat.
        float secondsToBeat = DiscoLights.BeatSeconds - (Time.Now - startedAt) % DiscoLights.BeatSeconds;
        Observable<Unit> byItself = After.Seconds(secondsToBeat).SelectMany(_ => Every.Seconds(DanceSeconds).StartWith(Unit.Default));
        // A touch adds a change at once, without putting off the timed ones.
        return actor.GetActorComponent<ITouchInputComponent>() is { } touch
            ? byItself.Merge(touch.OnPointerDown.Do(_ => ShowOff(actor)).AsUnitObservable())
            : byItself;
    }

    /// <summary>
    /// The sound is optional, but a dancer that can be touched must have an anchoring component.
    /// </summary>
    private static void ShowOff(IActor dancer)
    {
        dancer.GetActorComponent<ISoundComponent>()?.PlaySound(SoundIds.Yay, null);
        Particles.Stars.Spawn(dancer.GetActorComponent<IAnchoringComponent>()!.GetPosition("drag"), Quaternion.Identity);
    }
}
