/*
 * Puts a touchable kite into the air that drifts around a home point, and lets an idle line
 * slinger catch it for a while. Flutters moves the kite in each update and knows only Home and
 * Leash; IsCaught steers the flight by changing these two. A tap borrows an actor, holds the kite
 * still, has the actor shoot a line and, if the line hits the kite, moves the home above the actor
 * for four seconds. What was changed is put back by the undo steps that are left with the stay.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A kite that nobody holds. A tap lets a hero sling a line at it, who flies it for a while and lets it go again.</summary>
public static class RunawayKite
{
    /// <param name="place">Where it flutters, high up.</param>
    public static SceneObject AddTo(Scene scene, Vector3 place)
    {
        OlderAbilities.AddTo(scene);
        SceneObject kite = Toys.Kite.AddTo(scene, place.Sized(1.5f));
        kite.Add<SphereCollider>(ball => ball.Radius = 0.75f);
        kite.Add<TouchInputComponent>();
        kite.Add<HeardWhenTouched>();
        kite.Add<Flutters>();
        kite.Add<IsCaught>();
        return kite;
    }
}

/// <summary>Goes about in the wind around its place, wherever that is at the moment.</summary>
internal sealed class Flutters : Component
{
    private const float Softness = 0.7f;

    /// <summary>
    /// SmoothDamp keeps its state here from one update to the next. The sideways part also tilts
    /// the kite as it flies.
    /// </summary>
    private Vector3 velocity;

    public Vector3 Home { get; set; }

    /// <summary>How far it goes to the sides.</summary>
    public float Leash { get; set; } = 2.4f;

    protected override void OnWake() => Home = Transform.Position;

    protected override void OnUpdate()
    {
        float time = Time.Now;
        // With the usual leash of 2.4 the goal swings 2.4 to each side but just 0.384 up and down.
        // A leash of 0 makes the goal exactly Home.
        Vector3 goal = Home + new Vector3(MathF.Sin(time * 0.6f) * Leash, MathF.Sin(time * 1.1f) * Leash * 0.16f, 0);
        // The kite follows its goal softly, so Home and Leash may be changed from outside at one
        // stroke without a jump.
        Transform.Position = SmoothDamp.Vector(Transform.Position, goal, ref velocity, Softness);
        Transform.LocalEulerAngles = new Vector3(0, MathF.Sin(time * 2.3f) * 16, -velocity.X * 9 + MathF.Sin(time * 3.1f) * 7);
    }
}

internal sealed class IsCaught : Activity
{
    private const float SecondsOfFun = 4;
    private const float TightLeash = 0.7f;

    private static readonly BehaviourDescriptor Shoot = Can.Do("ShotAt");
    private static readonly BehaviourDescriptor Hold = Can.Do("HoldWithWeb");
    private static readonly Vector3 AboveHero = new(0.9f, 3.4f, 0.4f);

    [Inject]
    private readonly IActorActivityTracker tracker = null!;

    private bool isTaken;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        Transform.PlaySound("sfx_zip");
        // isTaken is asked first, so a second tap borrows nobody else while a hero is busy with
        // the kite. The sound comes in either case.
        if (isTaken || BorrowFirst(CastingService.AllActors.Where(static actor => actor.Has(Traits.LineSlinger) && actor.Has(Traits.Idle))
            .ForErrand(tracker.LastActiveActor(), Traits.Hero, Transform.Position)) is not { } stay)
        {
            return;
        }

        isTaken = true;
        // Remembered before they are overwritten, as the undo step needs the old values.
        Flutters flight = Get<Flutters>()!;
        (Vector3 home, float leash) = (flight.Home, flight.Leash);
        // Stops the kite where it was tapped, so that the shot below has a target that stays near
        // its place.
        flight.Home = Transform.Position;
        flight.Leash = 0;
        // Registered before the shot, so that a miss also gives the kite its old flight back.
        stay.Undo(() => (isTaken, flight.Home, flight.Leash) = (false, home, leash));
        // A missing hit or a hit on something else yields a value at once and so skips the
        // holding; only a hit on this kite leads to Fly.
        stay.FreeAfter(Shoot.Run<ILineShotBehaviour>(stay.Actor).Behaviour!.Activate(Transform.Position)
            .SelectMany(hit => hit?.HitInfo.SceneObject == SceneObject
            ? Fly(stay, flight, hit)
            : Observable.Return(Unit.Default)));
    }

    private Observable<Unit> Fly(Stay stay, Flutters flight, WebHitData hit)
    {
        IHoldOnLineBehaviour hands = Hold.Run<IHoldOnLineBehaviour>(stay.Actor).Behaviour!;
        stay.Undo(hands.Stop);
        hands.Activate(new HoldCacklorWithWebData
        {
            HandSide = hit.HandSide,
            OriginTransform = hit.WebThreadProjectile.OriginTransform,
            TargetTransform = Transform,
        }).Subscribe();
        // Read once: the kite hovers over the place where the hero stands now.
        flight.Home = stay.Actor.Place() + AboveHero;
        flight.Leash = TightLeash;
        Transform.PlaySound("sfx_yarn_pull");
        return After.Seconds(SecondsOfFun);
    }
}
