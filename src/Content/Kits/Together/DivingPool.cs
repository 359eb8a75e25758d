/*
 * Builds a glass pool with a diving board and wires up the ways into and out of the water. An
 * actor gets in by falling, when the scene's FallActivity ends in this pool's area, or by being
 * let go before the pool, when HopsIn makes it jump. Both ways offer the actor to the same
 * SplashDownActivity, which dips it and names ClimbsOut as the next to take it. ClimbsOut waits
 * and then lets it hop to the ground in front. A trait made for each pool keeps several pools
 * apart.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.SceneServices;
using Bravonauts.Seats;
using Bravonauts.Steps;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A deep pool of glass with a diving board. Whoever lands in it goes under with a splash, lies on the water for a while and climbs out.
/// </summary>
public static class DivingPool
{
    private const float Width = 3.8f;
    private const float Depth = 1.7f;
    private const float WaterHeight = 1.25f;

    /// <summary>The scene's handling has to be there already: it says how everybody falls.</summary>
    public static SplashDownActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject pool = Shape(colors.Frame, colors.Trim, colors.Car(0)).AddTo(scene, place);

        // Of this pool alone, so that everybody climbs out where it fell in.
        Trait inHere = new() { Name = "Pool" };
        WaterPlay water = PoolWater.AddTo(pool, new Vector3(Width, WaterHeight, Depth));
        SceneObject surface = new("Water surface", pool.Transform, new Vector3(0, WaterHeight, 0)) { Layer = Layers.IgnoreRays };
        // This is the area that carries the pool's trait. It is 0.6 high around the water's
        // surface, from 0.95 to 1.55, so a fall ends at the top of the water and not at the
        // bottom.
        water.surface = surface.Add<MonoArea>(area =>
        {
            area.areaCollider = surface.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(Width, 0.6f, Depth), true));
            area.areaTraits.Add(inHere);
        });
        // Lies 1 in front of the water's edge, at z = -1.85. ClimbsOut takes its own position as
        // the landing place, so moving this object moves where they land.
        SceneObject way = new("Way out", pool.Transform, new Vector3(0, 0, -Depth / 2 - 1));
        ClimbsOut next = way.Add<ClimbsOut>();
        SceneObject diving = new("Diving", pool.Transform);
        SplashDownActivity splashes = diving.Add<SplashDownActivity>(it =>
        {
            it.resurfaceAction = diving.Add<ResurfaceActorAction>(dive =>
            {
                // Leaves 0.1 between the deepest point of the dive and the foot of the pool.
                dive.submergeDepth = WaterHeight - 0.1f;
                dive.submergeSpeed = 3.2f;
                dive.surfaceOffset = -0.42f;
                dive.resurfaceSpeed = 1.5f;
                (dive.submergeVfx, dive.submergeSoundGroups) = ([Particles.Splash], ["sfx_splash_big"]);
            });
            it.optionalNextOfferableActivityObject = next.SceneObject;
        });
        // Exactly one FallActivity has to exist, active or not; with none or several, Single
        // throws. It is shared by the scene, so what follows adds to its lists and does not
        // replace them.
        FallActivity falls = scene.FindAll<FallActivity>(includeInactive: true).Single();
        falls.preferredFallAreaTraits.Add(inHere);
        // Hands over to the dive whoever ends a fall at a target with this pool's trait. Things
        // are filtered out, so a dropped prop does not dive.
        falls.optionalEndStrategyObjects.Add(scene.Carrier<OfferActorActivityEndStrategy>(end =>
        {
            (end.offerableActivityObject, end.navTargetMustHaveAllTraits) = (diving, [inHere]);
            end.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(who => who.cannotHaveAny = [Traits.Thing]);
        }));
        SceneObject before = new("Before the water", pool.Transform) { Layer = Layers.IgnoreRays };

        // What a finger holds is nearer to the child than the pool.
        BoxCollider room = before.Add<BoxCollider>(it =>
            (it.Center, it.Size, it.IsTrigger) = (new Vector3(0, 2, -2.5f), new Vector3(Width, 3.6f, 8), true));
        // The box reaches from 6.5 before the pool's middle to 1.5 behind it and from 0.2 to 3.8
        // in height. The area and its collider are on one object that ignores rays, so the big box
        // does not catch touches meant for the pool.
        before.Add<HopsIn>(it =>
            (it.area, it.water, it.splashes) = (before.Add<MonoArea>(area => area.areaCollider = room), surface.Transform, splashes));
        // Covers just the ladder's side, from x = -3.4 to -1.8, and leaves touches on most of the
        // water to the water itself.
        pool.AddTouchBox(new Vector3(-Width / 2 - 0.7f, WaterHeight / 2 + 0.4f, 0), new Vector3(1.6f, WaterHeight + 0.9f, 0.9f));
        ComposablePeggedActivity seat = pool.AddSeat(Traits.Sitting, sound: "sfx_boing");
        pool.Add<ThrowsOff>(it =>
        {
            (it.seat, it.goal) = (seat, new SceneObject("Above the water", pool.Transform, new Vector3(0.2f, WaterHeight + 1.2f, 0)).Transform);
            (it.height, it.seconds) = (0.9f, 0.6f);
        });
        return splashes;
    }

    private static Model Shape(Color frame, Color corners, Color board) => new("Diving pool", make =>
    {
        make.Block(new Vector3(Width + 0.5f, 0.16f, Depth + 0.5f), default, frame);
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (float z in (ReadOnlySpan<float>)[-1, 1])
            {
                make.Can(0.13f, WaterHeight + 0.3f, new Vector3(x * (Width / 2 + 0.08f), 0, z * (Depth / 2 + 0.08f)), corners);
                make.Ball(0.19f, new Vector3(x * (Width / 2 + 0.08f), WaterHeight + 0.36f, z * (Depth / 2 + 0.08f)), frame);
            }
        }

        make.Rod(new Vector3(-Width / 2, WaterHeight + 0.15f, Depth / 2 + 0.08f),
            new Vector3(Width / 2, WaterHeight + 0.15f, Depth / 2 + 0.08f), 0.07f, frame);

        // The board, on a ladder beside the pool.
        const float tower = WaterHeight + 0.55f;
        // With a half width of 1.9 this is x = -2.85, well outside the pool. The ladder, the board
        // and the seat are measured from here.
        float foot = -Width / 2 - 0.95f;
        foreach (float z in (ReadOnlySpan<float>)[-0.32f, 0.32f])
        {
            make.Rod(new Vector3(foot, 0, z), new Vector3(foot, tower, z), 0.07f, corners);
        }

        // Five rungs, 0.3 apart from 0.3 to 1.5. A sixth would lie at 1.8, where the board is.
        for (int i = 1; i < 6; i++)
        {
            make.Rod(new Vector3(foot, i * tower / 6, -0.32f), new Vector3(foot, i * tower / 6, 0.32f), 0.045f, Bright.White);
        }

        // Spans x = -3 to -1.3, so 0.6 of it hangs over the water, whose edge is at -1.9. The seat
        // below is at -1.7, already past that edge.
        make.Block(new Vector3(1.7f, 0.1f, 0.66f), new Vector3(foot + 0.7f, tower, 0), board, round: 0.045f);
        make.Spot("Seat", new Vector3(foot + 1.15f, tower + 0.1f, 0));

        // The water carries them until they go under.
        make.Obstacle(new Vector3(Width, WaterHeight, Depth), default);
    });
}

/// <summary>Whoever is let go before the pool hops in.</summary>
internal sealed class HopsIn : Activity
{
    private const float HopHeight = 1.1f;
    private const float HopSeconds = 0.55f;
    private const float Spread = 0.9f;

    [Required] public MonoArea? area;
    [Required] public Transform? water;
    [Required] public SplashDownActivity? splashes;

    /// <summary>
    /// Things are left out from the start. Skip(1) passes over the state at the time of
    /// subscribing, so an actor that is simply not being dragged does not count as let go. The area
    /// is checked at the moment of release, and the wait after it gives a peg the chance to take
    /// the actor first.
    /// </summary>
    protected override void OnStart() => CastingService
        .FromEachActor(actor => actor.Has(Traits.Thing)
            ? Observable.Empty<IActor>()
            : actor.GetTrait(Traits.Dragged).Skip(1).Where(isDragged => !isDragged && area!.ContainedActors.Contains(actor))
            .SelectMany(_ => After.Frames()).Select(_ => actor))
        .Subscribe(Take)
        .AddTo(this);

    private void Take(IActor actor)
    {
        // An actor that found a peg during the wait stays there, and one that cannot be borrowed
        // is left as it is.
        if (!actor.Has(Traits.Pegged) && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            stay.Mark(Traits.InAir);
            // Up to 0.9 to either side of the middle, which keeps 1.0 from the ends of the 3.8
            // wide pool, so that several actors do not land on one spot.
            Vector3 goal = water!.Position + new Vector3(Rng.Range(-Spread, Spread), 0, 0);
            actor.SwitchWalkingOff();
            // The offer comes when the jump has ended. It is tied to the stay, so if the actor is
            // taken away in mid-air, it is not sent into the dive.
            actor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(goal, HopHeight, HopSeconds, Ease.Linear)
                .Subscribe(_ => splashes!.Offer(actor))
                .AddTo(stay);
        }
    }
}

/// <summary>Lets whoever lies on the water enjoy it for a while, and hop out.</summary>
internal sealed class ClimbsOut : Activity, IOfferableActivity
{
    private const float SecondsOnWater = 3;
    private const float HopHeight = 1;
    private const float HopSeconds = 0.6f;
    private const float Spread = 1.2f;

    /// <summary>They go on lying there.</summary>
    protected override PersistentBehavioursHelper Keeps { get; } = new();

    /// <summary>
    /// True means that the actor was taken, not that it has climbed out: the hop follows 3 seconds
    /// later. False leaves it with whoever offered it.
    /// </summary>
    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        // Tied to the stay as well, so an actor picked off the water early is not made to hop
        // afterwards.
        After.Seconds(SecondsOnWater).Subscribe(_ =>
        {
            PersistentBehaviours.KeepOnly(actor, this, persistentBehavioursHelper);
            Vector3 ground = Transform.Position + new Vector3(Rng.Range(-Spread, Spread), 0, 0);
            // The actor is held until the hop is over and freed then, so nothing else moves it
            // halfway.
            stay.FreeAfter(actor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(ground, HopHeight, HopSeconds, Ease.Linear));
        }).AddTo(stay);
        return true;
    }
}
