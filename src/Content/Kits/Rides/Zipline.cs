/*
 * Builds a wire between two masts and the activity that sends riders along it. Shape draws masts,
 * wire and flags, while AddEnd marks where the wire is fixed and puts an area at the foot of the
 * mast. AddTo adds a touchable box for the wire, then hands all this to the activity along with
 * the hook, sparks and trail, which are made as loose objects without a parent.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A wire between two masts, on which friends slide down from the higher one. Let its lower end be some three units above the ground.
/// </summary>
public static class Zipline
{
    /// <summary>
    /// Used for the hook's offset as well as for the length of its cords and the place of its seat,
    /// so that these stay in step.
    /// </summary>
    private const float SeatBelowWire = 2;

    /// <param name="left">Where the wire is fixed, up there.</param>
    /// <param name="ground">On which the masts stand.</param>
    public static ZiplineActivity AddTo(Scene scene, Vector3 left, Vector3 right, RideColors colors, float ground = 0)
    {
        // Placed at default, because left, right and ground already say where things stand; Shape
        // and AddEnd take the same values.
        SceneObject zipline = Shape(left, right, colors.Frame, colors.Trim, ground).AddTo(scene, default);
        SceneObject wire = new("Wire", zipline.Transform) { Layer = Layers.Named("Touch") };
        // Not laid along the wire here: it starts as a small box at the zipline's origin and goes
        // to the activity as wireCollider and as tapCollider.
        BoxCollider feeler = wire.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (new Vector3(1, 1.1f, 1), true));
        wire.Add<TouchInputComponent>();
        wire.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_boing_small", Vector3.Zero));
        // Added to the zipline itself, so a tap jolts masts, wire and flags together, by 0.12
        // along X.
        PunchTransform shake = zipline.Add<PunchTransform>(it => (it.type, it.punchValue, it.randomise) = (PunchType.Position, new Vector3(0.12f, 0, 0), false));
        zipline.Add<OnTapEvent>(tap => tap.tapEvent.Call(shake, it => it.Punch()));
        zipline.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        return zipline.Add<ZiplineActivity>(it =>
        {
            (it.wireLeft, it.wireRight) = (AddEnd(zipline, left, ground), AddEnd(zipline, right, ground));
            (it.wireCollider, it.wirePosOffset) = (feeler, 0.7f);
            it.touchColliderMappings.Add(new TouchColliderMapping { touchComponent = wire.Get<TouchInputComponent>(), tapCollider = feeler });
            // Two separate filters: being humanoid is asked at first, being idle of those outside
            // the starting area.
            it.initialActorFilterObject = scene.FilterFor(Traits.Humanoid);
            it.notInStartingAreaActorFilterObject = scene.FilterFor(Traits.Idle);
            (it.traitsToAdd, it.speed, it.jumpInPlaceBehaviourDescriptor) = ([Traits.OnSwing], 4, Can.Do(Actions.ReachUp));

            // Our friends have short arms: the hook has a seat for them.
            (it.hangingAnchor, it.hookOffset, it.hookPrefab) = (AnchoringComponent.OwnAnchor, new Vector3(0, -SeatBelowWire, 0), Hook(colors.Frame));
            (it.hookSpawnParticles, it.sparksParticles, it.trailParticles) = (Particles.Stars.Get<ParticleSystem>(), Sparks(), Trail(colors.Trim));
        });
    }

    /// <summary>
    /// Gives the activity two places per mast: the wire's end up there, and an area on the ground
    /// where riders can gather.
    /// </summary>
    private static WireEnd AddEnd(SceneObject zipline, Vector3 place, float ground)
    {
        SceneObject end = new("Wire end", zipline.Transform, place);
        // Takes its height from the ground, not from the wire. An end at (5, 6, 0) over ground 0
        // gives a middle of (5, 1.5, -1), and the box then spans Y from -0.5 to 3.5 and Z from
        // -3.5 to 1.5, mostly in front of the mast.
        SceneObject foot = new("Room at its foot", zipline.Transform,
            place with { Y = ground + 1.5f, Z = place.Z - 1 })
        { Layer = Layers.IgnoreRays };
        BoxCollider box = foot.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (new Vector3(4, 4, 5), true));
        return new WireEnd { wireEndLocation = end.Transform, startingArea = foot.Add<MonoArea>(area => area.areaCollider = box) };
    }

    private static Model Shape(Vector3 left, Vector3 right, Color color, Color flags, float ground) => new("Zipline", make =>
    {
        foreach (Vector3 end in (ReadOnlySpan<Vector3>)[left, right])
        {
            Vector3 foot = end with { Y = ground };
            make.Can(0.5f, 0.16f, foot, flags);
            make.Rod(foot, end + new Vector3(0, 0.25f, 0), 0.17f, color, 0.12f);
            make.Ball(0.24f, end + new Vector3(0, 0.35f, 0), flags);
            // As tall as the wire's end is above the ground, so both ends have to lie higher than
            // ground.
            make.Obstacle(new Vector3(0.4f, end.Y - ground, 0.4f), foot);
        }

        // From here on only wire and flags follow, which cast no shadow; the masts above still do.
        make.CastsShadow = false;
        make.Rod(left, right, 0.045f, Bright.Ink);
        make.Finish = Finish.Dull;
        Vector3 way = right - left;
        // Rounded down, so flags are at least 0.9 apart. A wire of 10 gives 11 gaps and 10 flags,
        // 0.91 apart; the masts get none. Below 1.8 the count is 1 or 0 and the loop does not run,
        // so nothing is divided by zero.
        int count = (int)(way.Length() / 0.9f);
        for (int i = 1; i < count; i++)
        {
            // Behind the wire, so that riders pass before them.
            make.Cutout([new(-0.17f, 0), new(0.17f, 0), new(0, -0.34f)], 0.03f, left + way * i / count + new Vector3(0, -0.03f, 0.2f),
                i % 2 == 0 ? flags : color, round: 0.01f);
        }
    });

    private static SceneObject Hook(Color color) => new Model("Hook", make =>
    {
        make.IsOffGround = true;
        make.Can(0.16f, 0.1f, new Vector3(0, 0.02f, 0.05f), color, new Vector3(-90, 0, 0));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The cords spread early, to 0.42 at a depth of 0.3, and hang straight from 0.7 down,
            // which leaves room for a rider between them.
            make.Tube([new(0, -0.05f, 0), new(0, -0.3f, side * 0.42f), new(0, -0.7f, side * 0.5f), new(0, -SeatBelowWire, side * 0.5f)],
                0.035f, Bright.Cream);
        }

        make.Block(new Vector3(0.5f, 0.09f, 1.16f), new Vector3(0, -SeatBelowWire - 0.09f, 0), color, round: 0.04f);
    }).Make();

    private static ParticleSystem Sparks()
    {
        var sparks = new SceneObject("Sparks");
        return sparks.Add<ParticleSystem>(it =>
        {
            it.SharedMaterial = EffectPictures.Twinkle;
            // Does not start by itself, and since it loops, it goes on once played until it is
            // stopped.
            it.playsOnEnable = false;
            it.loops = true;
            // With lifetimes of 0.3 to 0.6 seconds, some 12 to 24 sparks are there at a time.
            it.ratePerSecond = 40;
            it.spread = (0, 35);
            it.speed = (0.6f, 2);
            it.gravity = 0.5f;
            it.lifetime = (0.3f, 0.6f);
            it.size = (0.08f, 0.18f);
            it.startColors = new Gradient(Color.White, Bright.Sun);
        });
    }

    private static SceneObject Trail(Color color)
    {
        var trail = new SceneObject("Trail");
        // Half a second of trail at the activity's speed of 4 is about 2 units long. It narrows
        // and turns fully clear towards its end.
        trail.Add<TrailRenderer>(it =>
        {
            it.SharedMaterial = EffectPictures.Ribbon;
            (it.lifetime, it.startWidth, it.endWidth) = (0.5f, 0.5f, 0.1f);
            (it.startColor, it.endColor) = (Color.Lerp(color, Color.White, 0.4f).WithAlpha(0.6f), color.WithAlpha(0));
        });
        return trail;
    }
}
