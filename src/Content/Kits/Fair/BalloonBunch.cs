/*
 * Hangs a bunch of weightless balloons over a weight, as physics bodies that may bump into one
 * another. A spring force draws each balloon back to the place it had at its start, and a thread
 * is drawn from it to the knot on the weight. One touch box covers the bunch, and the handler on
 * it is given the list of bodies to act on. The colours come from a material component set up with
 * the cars' palette.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>A bunch of balloons on a weight. A tap blows them apart, a finger parts them, and they sway together again.</summary>
public static class BalloonBunch
{
    private const float Height = 2.6f;
    /// <summary>
    /// Shared by the collider and the look, so that balloons bump where they are seen to touch.
    /// </summary>
    private const float Radius = 0.42f;

    /// <param name="colors">A balloon for each of the cars' colours.</param>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, int count = 9)
    {
        SceneObject weight = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        Transform knot = weight.Find("Knot")!.Transform;
        List<Body> balloons = [];
        for (int i = 0; i < count; i++)
        {
            // 2.4 radians is about 137.5 degrees, close to the golden angle, so following balloons
            // spread round the middle without lining up.
            float turn = i * 2.4f;
            // The first hangs in the middle; the others lie 0.5, 0.66 or 0.82 out, by i % 3.
            float aside = i == 0 ? 0 : 0.5f + i % 3 * 0.16f;
            // Four levels from 2.06 to 3.14, and wider than deep. For i = 1, turn is 2.4 and aside
            // 0.66, which gives about (-0.61, 2.42, 0.31).
            Vector3 home = new(MathF.Cos(turn) * aside * 1.25f, Height + (i % 4 - 1.5f) * 0.36f, MathF.Sin(turn) * aside * 0.7f);
            SceneObject balloon = Look.AddTo(scene, weight.Transform.ToWorldPoint(home));
            balloon.Transform.SetParent(weight.Transform);
            balloon.Layer = Layers.IgnoreRays;
            balloon.Add<SphereCollider>(ball => ball.Radius = Radius);
            Body body = balloon.Add<Body>(it =>
            {
                // Without gravity the tether's pull is zero at home, so the balloon comes to rest
                // there and doesn't sag below it.
                it.useGravity = false;
                it.mass = 1;
                it.drag = 0.6f;
                it.bounce = 0.5f;
            });
            balloon.Add<Balloon>(it =>
            {
                (it.balloonRigidbody, it.velocityMultiplier) = (body, 0.06f);
                (it.zorbelBrickMaterial, it.colorPallette) =
                    (balloon.Find("Skin")!.GetInChildren<MeshRenderer>()!.SceneObject.Add<ZorbelBrickMaterial>(), [.. colors.Cars]);
            });
            // The tether takes the balloon's position at its start as home, so the balloon must
            // have been put in its place by then.
            balloon.Add<Tethered>(it => (it.body, it.knot) = (body, knot));
            balloons.Add(body);
        }

        TouchInputComponent touch = weight.AddTouchBox(new Vector3(0, Height, 0), new Vector3(2.6f, 2.4f, 1.6f));
        touch.SceneObject.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_balloon_rub");
        touch.SceneObject.Add<BalloonBunchTap>(it => it.ballons = balloons);
        return weight;
    }

    /// <summary>White: it gets its colour when it is there.</summary>
    private static readonly Model Look = new("Bunch balloon", static make =>
    {
        make.IsOffGround = true;
        make.Part("Skin", default, static skin =>
        {
            skin.IsOffGround = true;
            skin.Ball(new Vector3(Radius, Radius * 1.15f, Radius), default, Color.White);
            // The nozzle reaches from about -0.53 to -0.45 below the balloon's middle; the
            // tether's neck is set to match, so change them together.
            skin.Turned([new(0.08f, 0), new(0.02f, 0.08f)], new Vector3(0, -Radius * 1.15f - 0.05f, 0), Color.White, round: 0.01f, sides: 10);
        });
        make.Part("Gleam", new Vector3(-0.17f, 0.2f, -0.32f), static gleam =>
            gleam.Ball(new Vector3(0.08f, 0.11f, 0.04f), default, Color.White, new Vector3(22, 27, 16)));
    });

    private static Model Shape(Color weight, Color ribbon) => new("Balloon bunch", make =>
    {
        make.Turned([new(0.4f, 0), new(0.34f, 0.3f), new(0.12f, 0.42f)], default, weight, round: 0.07f);
        make.Cutout(Outlines.Heart(0.2f), 0.07f, new Vector3(0, 0.2f, -0.36f), ribbon, round: 0.02f);
        make.Ball(0.08f, new Vector3(0, 0.46f, 0), ribbon);
        make.Spot("Knot", new Vector3(0, 0.48f, 0));
        make.Obstacle(new Vector3(0.8f, 0.4f, 0.8f), default);
    });
}

/// <summary>Hangs on a thread: what pushes it away, it comes back to its place, and the thread is seen.</summary>
internal sealed class Tethered : Component
{
    /// <summary>
    /// Acceleration for each unit away from home: half a unit off gives 4.5.
    /// </summary>
    private const float Pull = 9;

    [Required] public Body? body;
    [Required] public Transform? knot;

    private Vector3 home;
    private Vector3 neck;
    private LineRenderer thread = null!;

    protected override void OnStart()
    {
        // Kept in world space and read once, so the weight has to stay where it stands.
        home = Transform.Position;
        neck = new Vector3(0, -0.5f, 0);
        thread = new SceneObject("Thread", knot).Add<LineRenderer>(it =>
        {
            it.SharedMaterial = new Material("Thread", Shaders.UnlitTransparent);
            it.startWidth = it.endWidth = 0.03f;
            it.startColor = it.endColor = Bright.White;
            it.PointCount = 2;
        });
    }

    /// <summary>
    /// The force grows with the distance, like a spring, and the body's drag makes the swaying die
    /// down. As an acceleration it doesn't depend on the mass.
    /// </summary>
    protected override void OnPhysicsStep() => body!.AddForce((home - Transform.Position) * Pull, ForceMode.Acceleration);

    protected override void OnLateUpdate()
    {
        Vector3 way = Transform.Position - knot!.Position;
        // Turned before the thread is drawn, since the thread's upper end is worked out from this
        // rotation. The balloon leans so that its nozzle points at the knot.
        Transform.Rotation = Rotations.FromTo(Vector3.UnitY, way.Normalized());
        thread.SetPoints(knot.Position, Transform.ToWorldPoint(neck));
    }
}
