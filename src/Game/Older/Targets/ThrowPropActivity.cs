/*
 * Turns taps into throws. A tapped target makes the holders of throwable things that can be
 * borrowed throw at it; a tapped hero or held thing makes that one actor throw at a random near
 * target. Both ways borrow the actor and pass its stay to Throw, which turns it, plays the throw
 * and gives the thing to Fly in mid-swing. Fly moves it to the goal and ends in Burst. A further
 * stream has heroes with something to throw call for it now and then.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Hands;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever holds something to throw throws it: at a target that is tapped, or, tapped itself, at one near it. Who always has something to
/// throw needs <see cref="Projectiles.HeroProjectileController"/>.
/// </summary>
public sealed class ThrowPropActivity : Activity
{
    private const int NearestTargets = 5;
    private const float SecondsBetweenInvitations = 8;
    private const float UnitsPerSecond = 11;
    private const float HeightOfThrow = 0.5f;
    private const float SecondsToLeaveHand = 0.1f;
    private const float SecondsToBurst = 0.1f;

    /// <summary>From what has burst toward the child.</summary>
    private const float BeforeIt = 0.55f;

    /// <summary>Marks what can be thrown.</summary>
    public Trait? throwableTrait = Traits.Throwable;
    public Trait? heroTrait = Traits.Hero;
    public BehaviourDescriptor turnBodyToBehaviour = Can.TurnTo;
    public BehaviourDescriptor throwBehaviourDescriptor = Can.Do("ThrowProp");

    /// <summary>What a hero does now and then who could throw.</summary>
    public BehaviourDescriptor throwCallToActionBehaviourDescriptor = Can.Wave;

    /// <summary>One to begin with, if there is no other: it falls from there.</summary>
    public MonoActor? propPrefab;
    /// <summary>
    /// Must be set whenever propPrefab is, since its position is then read without a check.
    /// </summary>
    public Transform? initialSpawn;

    /// <summary>Where something has hit.</summary>
    public ParticleSystem? explosionParticles;
    public string hitSoundGroup = "";

    [Inject]
    private readonly ITargetService targetService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Who was tapped last.</summary>
    private Stay? thrower;

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        if (propPrefab != null)
        {
            CastingService.RegisterActor(propPrefab.Spawn(initialSpawn!.Position, Quaternion.Identity));
        }

        // Each tap is paired with its target, and targets registered later join in as they come.
        targetService.GetTargetStream().SelectMany(target => target.WasClicked.Select(_ => target)).Subscribe(ThrowAllAt).AddTo(this);
        CastingService.FromEachActor(Taps).Subscribe(ThrowSomewhere).AddTo(this);
        CastingService.FromEachActor(InvitationsOf)
            .Subscribe(hero => throwCallToActionBehaviourDescriptor.Suggest(CastingService, hero).Subscribe().AddTo(this)).AddTo(this);
    }

    private IActor? ThrowableOf(IActor actor) => actor.Held().FirstOrDefault(held => held.Has(throwableTrait));

    /// <summary>On a hero, and on what anybody could throw.</summary>
    private Observable<IActor> Taps(IActor actor)
    {
        Observable<PointerData> onThings = actor.ClicksOnHeld(held => held.Has(throwableTrait));
        return (actor.Has(heroTrait) ? onThings.Merge(actor.Clicks()) : onThings).Select(_ => actor);
    }

    /// <summary>
    /// The timer runs only while the hero holds something throwable: picked up at 0 s, invitations
    /// come at 8 s, 16 s and so on until nothing throwable is held. Taking a second such thing
    /// doesn't restart it, because only a change between having and not having counts.
    /// </summary>
    private Observable<IActor> InvitationsOf(IActor actor) => actor.Has(heroTrait) && actor.GetActorComponent<INewInventoryComponent>() is { } hands
        ? hands.Changes().Select(_ => ThrowableOf(actor) != null).DistinctUntilChanged()
            .While(() => Every.Seconds(SecondsBetweenInvitations, first: SecondsBetweenInvitations))
            .Select(_ => actor)
        : Observable.Empty<IActor>();

    private void ThrowAllAt(ITarget target)
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            // The thing is looked for first, so that nobody is borrowed who has nothing to throw.
            // Whoever can't be borrowed at low urgency is passed over.
            if (ThrowableOf(actor) is { } thing && Borrow(actor, UrgencyLevel.Low) is { } stay)
            {
                Throw(stay, thing, target);
            }
        }
    }

    private void ThrowSomewhere(IActor actor)
    {
        // Squared distances sort in the same order as real ones and need no root. With fewer than
        // five targets all of them are candidates.
        ITarget[] near = [.. targetService.Targets.OrderBy(target => Vector3.DistanceSquared(actor.Place(), target.ReferencePoint))
            .Take(NearestTargets)];
        if (near.Length > 0 && ThrowableOf(actor) is { } thing && Borrow(actor) is { } stay)
        {
            // Only the stay of the actor tapped last is kept, and a new one frees it. Throws from
            // ThrowAllAt aren't stored here, so a tap on an actor doesn't free them.
            thrower?.Free();
            thrower = stay;
            Throw(stay, thing, Rng.Pick(near));
        }
    }

    /// <summary>The thrower is free again when it has swung out, whatever came of it.</summary>
    private void Throw(Stay stay, IActor thing, ITarget target)
    {
        // Kept from the start, because the target may be gone by the time the thing leaves the
        // hand.
        Vector3 aim = target.ReferencePoint;
        // Without a throw behaviour the fallback counts as an ended animation, so the actor is
        // freed without throwing.
        stay.FreeAfter(turnBodyToBehaviour.Turn(stay.Actor, aim)
            .SelectMany(_ => throwBehaviourDescriptor.Run<IStagedBehaviour>(stay.Actor).Behaviour?.Once(stay.Actor, Traits.Throwing)
                ?? Observable.Return(AnimationEmission.AnimationEnded))
            .Do(stage =>
            {
                // Turning and swinging take time, in which the thing may have left the hand.
                if (stage == AnimationEmission.MidAnimation && stay.Actor.Holds(thing))
                {
                    Fly(thing, target.IsDestroyed() ? aim : target.ReferencePoint);
                }
            })
            .Where(static stage => stage == AnimationEmission.AnimationEnded));
    }

    /// <summary>What has hit, or missed, bursts there.</summary>
    private void Fly(IActor thing, Vector3 goal)
    {
        if (InFlight.Take(CastingService, thing) is { } flight)
        {
            // Not by the thrower itself.
            After.Seconds(SecondsToLeaveHand).Subscribe(_ => flight.CanHit()).AddTo(this);
            // The speed is fixed, so the time grows with the distance: 5.5 units / 11 = 0.5 s.
            float seconds = Vector3.Distance(thing.Place(AnchoringComponent.OwnAnchor), goal) / UnitsPerSecond;
            // If the thing is destroyed on its way, the stream ends there and nothing bursts.
            thing.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(goal, HeightOfThrow, seconds, Ease.Linear)
                .Until(thing.OnDestroyed)
                .Subscribe(_ => Burst(thing, flight));
        }
    }

    private void Burst(IActor thing, InFlight flight)
    {
        Vector3 place = thing.Place(AnchoringComponent.OwnAnchor);
        // The particles start 0.55 units from the thing toward the camera, so that they show in
        // front of it.
        explosionParticles?.Burst(place + (mainCamera.Transform.Position - place).Normalized() * BeforeIt, Quaternion.Identity);
        audioService.PlaySoundGroup(hitSoundGroup, place);
        After.Seconds(SecondsToBurst).Subscribe(_ => flight.PutAway(actorCache)).AddTo(this);
    }
}
