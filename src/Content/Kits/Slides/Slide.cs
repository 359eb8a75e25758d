/*
 * Builds a slide from one curve, Line, which gives the chute, the sled's path, the touch boxes and
 * the props under it. Build does the common work and leaves the top to a delegate, which gets the
 * slide and the sled and gives back the peg that people sit on; AddTo uses it to add an ordinary
 * seat. That peg and the slide's animation then go on to the jump at the wave, and the peg also to
 * the timeout controller. The order within Build matters, as the later components hold the earlier
 * ones.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Seats;
using Bravonauts.Slides;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A high slide with a wave in it. Whoever sits at its top slides down when it or the slide is tapped, topples those who stand
/// at the bottom, and sometimes takes off at the wave.
/// </summary>
public static class Slide
{
    private const float Height = 3;
    private const float SecondsDown = 1.5f;
    private static readonly Vector3 Foot = new(-2.55f, 0, -0.35f);

    /// <summary>Where one stands up again.</summary>
    private static readonly Vector3 Off = new(3.1f, 0, -3.1f);

    /// <param name="place">The middle of its ground. It runs down to the right and a little towards the child.</param>
    /// <returns>The seat at the top.</returns>
    public static ComposablePeggedActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        // Filled by the delegate below. Build calls it exactly once before it returns, so the seat
        // is there at the end.
        ComposablePeggedActivity? seat = null;
        Build(scene, place, colors, (slide, sled) =>
        {
            seat = PlaySetHandling.AddSeats(sled, Traits.Sitting);
            seat.CallOnTap(slide);
            sled.OfferToBored();
            return seat.snapPegs[0];
        });
        return seat!;
    }

    /// <param name="addTop">Gets the slide, and the sled with its spot "Seat", and adds what lets somebody sit there.</param>
    internal static NewSlideComponent Build(Scene scene, Standing place, RideColors colors, Func<SceneObject, SceneObject, MonoSnapPeg> addTop)
    {
        SceneObject slide = Look(colors).AddTo(scene, place);
        SceneObject sled = new("Sled", slide.Transform, Line(0) + new Vector3(0, 0.05f, 0));
        // Looks along the first 0.08 of the line. With the height taken out the sled stays level,
        // although the chute already falls there.
        sled.Transform.LocalRotation = Rotations.Look((Line(0.08f) - Line(0)) with { Y = 0 });
        SceneObject seatSpot = new("Seat", sled.Transform);

        // It looks down the slide, not at the child.
        seatSpot.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        // Touch has to be ready before addTop, whose delegate may hang a tap on the slide as AddTo
        // does, and before the TouchInputComponent is looked up further down.
        AddTouch(slide);
        slide.MakeTouchable();
        MonoSnapPeg top = addTop(slide, sled);
        top.overrideApproachPos = Spot("Ladder", Foot);
        slide.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_knock", new Vector3(0.01f, -0.03f, 0.01f)));

        // Line(1) is (2.5, 0.28, -2.5), so this lies at (3.25, 0.4, -2.7), just beyond the end of
        // the chute.
        Transform end = Spot("End", Line(1) with { Y = 0 } + new Vector3(0.75f, 0.4f, -0.2f));
        // Starts switched off, so the ground at the end is open at first. The slide's component
        // holds it from then on.
        NavObstacle obstacle = end.SceneObject.Add<NavObstacle>(it => (it.Enabled, it.radius) = (false, 0.8f));
        // The range counts from "Bump", on the ground right under the end of the chute, and not
        // from "End", which lies further out.
        DominoeEffectActivity dominoes =
            end.SceneObject.Add<DominoeEffectActivity>(it => (it.epicenter, it.range) = (Spot("Bump", Line(1) with { Y = 0 }), 2.8f));
        // The last waypoint is off the chute and on the ground, so the time covers the slide and
        // the step away from it. The ease lets it start slowly.
        PathMotion path = sled.Add<PathMotion>(it =>
            (it.waypoints, it.duration, it.ease) = ([.. Way(slide, Line, 10), Spot("Off", Off)], SecondsDown, Ease.InSine));
        SlideAnimation run = sled.Add<SlideAnimation>(it => it.slidePath = path);
        NewSlideComponent made = sled.Add<NewSlideComponent>(it =>
        {
            it.slideAnimation = run;
            it.slideInputComponent = slide.Get<TouchInputComponent>();
            it.obstacle = obstacle;
            it.dominoesEffectActivity = dominoes;
            it.bumpMoment = 0.9f;
        });
        AddJump(slide, run, top);
        SceneObject around = new("Around", slide.Transform, new Vector3(0, 1, -2)) { Layer = Layers.IgnoreRays };
        // Reaches 5 to each side and from 5.5 before the slide to 1.5 behind its middle. A box
        // this large would lie over everything that can be tapped here, hence the layer that rays
        // ignore.
        BoxCollider area = around.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(10, 4, 7), true));
        around.Add<BigSlideTimeoutController>(it => (it.snapPeg, it.area) = (top, area));
        return made;

        Transform Spot(string name, Vector3 at) => new SceneObject(name, slide.Transform, at).Transform;
    }

    /// <summary>The tower and the chute, behind whoever slides.</summary>
    private static void AddTouch(SceneObject slide)
    {
        slide.AddTouchBox(new Vector3(-2.4f, Height / 2, 0.5f), new Vector3(1.3f, Height + 1, 0.1f));
        // Gives six boxes, at 0.1, 0.26, 0.42, 0.58, 0.74 and 0.9; the next would be 1.06. They
        // stand 0.4 behind the line, so a finger meets whoever slides before it meets the chute.
        for (float share = 0.1f; share < 1; share += 0.16f)
        {
            slide.AddTouchBox(Line(share) + new Vector3(0, -0.1f, 0.4f), new Vector3(0.9f, 1.1f, 0.1f));
        }
    }

    private static void AddJump(SceneObject slide, SlideAnimation run, MonoSnapPeg peg)
    {
        // About (0.52, 1.69, -0.69), shortly before the crest of the wave. The same 0.55 is given
        // as castMomemnt below; change both together, or the flight begins elsewhere than the
        // slide breaks off.
        Vector3 takeOff = Line(0.55f);
        SceneObject jump = new("Jump", slide.Transform);
        SceneObject flyer = new("Flyer", jump.Transform, takeOff);
        TrailRenderer trail = flyer.Add<TrailRenderer>(it =>
        {
            it.lifetime = 0.5f;
            it.startWidth = 0.5f;
            it.startColor = Bright.Sun.WithAlpha(0.8f);
            it.endColor = Bright.Sun.WithAlpha(0);
        });
        PathMotion path = flyer.Add<PathMotion>(it => (it.waypoints, it.duration) = (Way(jump, Flight, 6), 0.9f));
        jump.Add<BigSlideMiddleJump>(it =>
        {
            it.bigSlideAnimation = run;
            it.snapPeg = peg;
            it.jumpPath = path;
            it.trail = trail;
            (it.castMomemnt, it.chance) = (0.55f, 0.3f);
        });

        // The height falls evenly to 0, and an arch that is 0 at both ends is laid on top.
        // Half-way that is 0.84 + 1.3 = 2.14, higher than the take-off at 1.69.
        Vector3 Flight(float share) =>
            Vector3.Lerp(takeOff, new Vector3(3.9f, 0, -3), share) with { Y = takeOff.Y * (1 - share) + 5.2f * share * (1 - share) };
    }

    /// <summary>
    /// The points become children of the object given, which is the slide for the run and "Jump"
    /// for the flight.
    /// </summary>
    private static List<Transform> Way(SceneObject slide, Func<float, Vector3> line, int points) =>
        [.. Chutes.Way(line, points).Select(point => new SceneObject("Way", slide.Transform, point).Transform)];

    /// <summary>Level at the top and at the bottom, with a wave half-way.</summary>
    private static Vector3 Line(float share)
    {
        // Goes from 0 to 1 with no slope at either end; a share of 0.5 gives 0.5.
        float fall = share * share * (3 - 2 * share);
        // A bump of 0.3 about a share of 0.6, which has all but gone at both ends. It is too weak
        // to lead upwards: the chute only flattens before 0.6 and drops more steeply after it. At
        // 0.6 the height is 1.24 + 0.3 = 1.54.
        float wave = MathF.Exp(-70 * (share - 0.6f) * (share - 0.6f)) * 0.3f;
        return new Vector3(float.Lerp(-1.9f, 2.5f, share), float.Lerp(Height, 0.28f, fall) + wave, 0.1f - 2.6f * share * share);
    }

    private static Model Look(RideColors colors) => new("Slide", make =>
    {
        make.Chute(Line, colors.Car(0), colors.Trim);
        make.Block(new Vector3(1.1f, 0.12f, 1.15f), new Vector3(-2.3f, Height - 0.15f, 0.05f), colors.Frame, round: 0.04f);
        foreach (float z in (ReadOnlySpan<float>)[-0.42f, 0.52f])
        {
            make.Rod(new Vector3(-2.75f, 0, z), new Vector3(-2.75f, Height + 0.75f, z), 0.08f, colors.Frame);
            make.Rod(new Vector3(-1.85f, 0, z), new Vector3(-1.85f, Height, z), 0.08f, colors.Frame);
            make.Ball(0.13f, new Vector3(-2.75f, Height + 0.8f, z), colors.Trim);
        }

        make.Rod(new Vector3(-2.75f, Height + 0.5f, -0.42f), new Vector3(-2.75f, Height + 0.5f, 0.52f), 0.05f, colors.Trim);
        // The rungs climb from a height of 0.3 to 2.8 and move 0.5 to the right over the full
        // height, which keeps them on the leaning rails made below. Tilt both alike.
        for (int i = 0; i < 6; i++)
        {
            float up = (i + 0.6f) / 6;
            make.Rod(new Vector3(-3.25f + up * 0.5f, up * Height, -0.4f), new Vector3(-3.25f + up * 0.5f, up * Height, 0.5f), 0.055f, colors.Trim);
        }

        foreach (float z in (ReadOnlySpan<float>)[-0.42f, 0.52f])
        {
            make.Rod(new Vector3(-3.28f, 0, z), new Vector3(-2.75f, Height, z), 0.06f, colors.Frame);
        }

        foreach (float share in (ReadOnlySpan<float>)[0.5f, 0.97f])
        {
            Vector3 under = Line(share);
            make.Rod(under with { Y = 0 }, under, 0.08f, colors.Frame);
        }

        // Only the tower and the low end of the chute block the way. The ground under the high
        // part between them stays free.
        make.Obstacle(new Vector3(1.6f, 0.4f, 1.1f), new Vector3(-2.4f, 0, 0.05f));
        make.Obstacle(new Vector3(1.6f, 0.3f, 1.6f), new Vector3(1.7f, 0, -1.7f));
    });
}
