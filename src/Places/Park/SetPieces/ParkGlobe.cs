/*
 * Builds the globe from a foot, an arm and a ball, and gives it continents that can wander. Each
 * continent is a pair: an unseen dot, which KippoHqGlobeInteraction moves on a flat face, and a
 * visible piece on the ball, which LiesOnGlobe places anew in every late update from where the dot
 * is. The face hangs on the globe and the pieces hang on the ball, so a spin carries the pieces
 * round while the dots' plane stands still. AddTo follows the order in which the parts need each
 * other.
 */
using Bravonauts.Older;

namespace Bravonauts.Places.Park;

/// <summary>A globe as high as a house, on one foot. Its continents are dots that don't stay where they belong.</summary>
internal static class ParkGlobe
{
    private const float Radius = 2.7f;
    private const float Middle = 4.1f;
    private const float SecondsOfSpin = 2.6f;

    /// <summary>How far the dots go, which count in shares of it.</summary>
    private const float Reach = 4.6f;

    public static readonly Vector3 Place = new(ParkSet.Globe + 1.6f, 0, 10.5f);

    /// <summary>Where each continent lies, and how large it is: together they look like a map.</summary>
    private static readonly (Vector2 At, Vector2 Size, Color Color)[] Continents =
    [
        (new(-1, 0.9f), new(0.72f, 0.5f), ParkLook.Blossom), (new(-0.62f, 0.42f), new(0.3f, 0.34f), ParkLook.Blossom),
        (new(-0.55f, -0.72f), new(0.44f, 0.74f), Bright.Sun),
        (new(0.5f, 1.15f), new(0.5f, 0.34f), Bright.Cream), (new(0.62f, 0.1f), new(0.55f, 0.62f), ParkLook.Cherry),
        (new(0.68f, -0.62f), new(0.3f, 0.42f), ParkLook.Cherry),
        (new(1.38f, 0.95f), new(0.6f, 0.5f), Bright.Leaf), (new(1.65f, -0.75f), new(0.36f, 0.28f), Bright.Tangerine),
        (new(-1.75f, -0.1f), new(0.24f, 0.34f), Bright.Cream),
    ];

    private static readonly AnimatorController Spinning = MakeSpinning();

    private static readonly Model Look = new("Globe", static make =>
    {
        make.Turned([new(1.7f, 0), new(1.5f, 0.3f), new(0.5f, 0.55f), new(0.3f, 1.2f), new(0.42f, 1.5f)], default, Bright.Cream, round: 0.12f);
        make.Can(1.2f, 0.16f, new Vector3(0, 0.28f, 0), ParkLook.Cherry, round: 0.06f);

        // The arm that holds it, behind.
        make.Tube([.. Enumerable.Range(0, 11).Select(i => OnArm(i / 10f))], 0.12f, ParkLook.Cherry, steps: 2);
        make.Ball(0.24f, OnArm(1), Bright.Sun);
        make.Part("Ball", new Vector3(0, Middle, 0), static ball =>
        {
            ball.Ball(Radius, default, ParkLook.Teal);
            // Of 16 directions spread over the ball, only those pointing away to the back get a
            // patch. The front is towards -z, where LiesOnGlobe puts the continents.
            foreach ((int i, Vector3 outward) in Sunflower.OnBall(16).Index())
            {
                // The side that one sees belongs to the dots.
                if (outward.Z > 0.15f)
                {
                    ball.Ball(new Vector3(0.7f, 0.55f, 0.1f), outward * Radius * 0.985f, i % 2 == 0 ? ParkLook.Blossom : Bright.Sun,
                        Rotations.ToEuler(Rotations.Look(outward)));
                }
            }
        });
    });

    public static SceneObject AddTo(Scene scene)
    {
        SceneObject globe = Look.AddTo(scene, Place);
        SceneObject ball = globe.Find("Ball")!;
        // 1.9 times the radius gives a box 5.13 wide and high, a little less than the ball's width
        // of 5.4.
        globe.AddTouchBox(new Vector3(0, Middle, 0), new Vector3(1.9f * Radius, 1.9f * Radius, 1));
        globe.AddTouchBox(new Vector3(0, 0.7f, -0.4f), new Vector3(3, 1.4f, 1));
        globe.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_park_globe");
        SceneObject face = new("Face", globe.Transform, new Vector3(0, Middle, 0));
        // Dots count in shares of this scale: one that moves 0.4 goes 1.84 in the world.
        face.Transform.LocalScale = new Vector3(Reach);
        // A parent of its own for the dots, because the pulse scales it to 1.4 and back to 1. On
        // the face itself that would overwrite Reach.
        SceneObject together = new("Dots", face.Transform);
        Transform[] dots = [.. Continents.Select((land, i) => AddDot(together, ball, land.At, Continent(land.Size, land.Color)))];
        InvitationToPlayHelper invitation = globe.Add<InvitationToPlayHelper>(it =>
            (it.touchInputComponent, it.visibilityRenderer, it.intervalRange) =
                (globe.Get<TouchInputComponent>(), ball.Get<Renderer>(), new Vector2(5, 9)));
        // Has to come before the interaction, which fetches the Animator from the globe.
        globe.Add<Animator>(it => it.controller = Spinning);
        // audioParent stays null, so the interaction plays audioEvent as a sound group at the
        // globe's position.
        globe.Add<KippoHqGlobeInteraction>(it =>
        {
            (it.invitationHelper, it.dotsParent, it.dots) = (invitation, together.Transform, dots);
            (it.tapReactionAnimator, it.audioEvent) = (globe.Get<Animator>(), "sfx_park_dots");
        });
        return globe;
    }

    /// <summary>
    /// Half a circle from below the ball, round behind it, to the top. Share 0 gives (0, 1.18, 0),
    /// share 0.5 gives (0.9, 4.1, 2.8) and share 1 gives (0, 7.02, 0).
    /// </summary>
    private static Vector3 OnArm(float share)
    {
        (float sine, float cosine) = MathF.SinCos(float.Lerp(-0.5f, 0.5f, share) * MathF.PI);
        return new Vector3(0.9f * cosine, Middle + sine * (Radius + 0.22f), cosine * (Radius + 0.1f));
    }

    private static Model Continent(Vector2 size, Color color) => new($"Continent {size} {color}", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(size, 0.09f), default, color);
    });

    /// <summary>The dot itself moves on a flat face; what one sees of it lies on the ball, and turns with it.</summary>
    private static Transform AddDot(SceneObject together, SceneObject ball, Vector2 home, Model look)
    {
        // The dot starts at zero and not at home. LiesOnGlobe adds home, so the interaction can
        // gather all dots by sending them to zero.
        SceneObject dot = new("Dot", together.Transform);
        SceneObject land = look.Make(ball.Transform, default);
        land.Add<LiesOnGlobe>(it =>
        {
            it.dot = dot.Transform;
            it.face = together.Transform.Parent;
            it.home = home;
            it.radius = Radius;
        });
        return dot.Transform;
    }

    private static AnimatorController MakeSpinning()
    {
        // The trigger and the state are both called "Tap" because KippoHqGlobeInteraction sets the
        // one and asks for the other by that name.
        AnimatorController controller = new AnimatorController { Name = "Globe" }.Triggers("Tap");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState still = layer.AddState("Still");
        // A small swing of 14 degrees the other way, then down to -720. These are two whole turns,
        // so the ball ends just as it began, and the change to "Still" needs no blending.
        AnimatorState tap = layer.AddState("Tap", Clip.Named("Tap", SecondsOfSpin).Bone("Ball")
            .Turn(0).Turn(0.08f, y: 14, ease: Ease.OutQuad).Turn(0.24f, y: -120, ease: Ease.InQuad).Turn(0.36f, y: -240)
            .Turn(0.48f, y: -360).Turn(0.6f, y: -480).Turn(0.78f, y: -600).Turn(1, y: -720, ease: Ease.OutCubic));
        layer.AnyTo(tap).When("Tap").Over(0.05f);
        tap.To(still).AtEnd().Over(0);
        return controller;
    }
}

/// <summary>Keeps a continent on the ball, wherever its dot goes on the flat.</summary>
internal sealed class LiesOnGlobe : Component
{
    /// <summary>No continent slips over the edge.</summary>
    private const float Edge = 0.93f;

    [Required] public Transform? dot;

    /// <summary>What the dots move on.</summary>
    [Required] public Transform? face;

    /// <summary>Where it lies while its dot is in the middle.</summary>
    public Vector2 home;
    public float radius;

    /// <summary>
    /// Works in the late update, so that it follows what has moved the dot or scaled its parent
    /// earlier in the frame.
    /// </summary>
    protected override void OnLateUpdate()
    {
        Vector3 moved = dot!.Position - face!.Position;
        // The difference above is in world units and already contains the face's scale and the
        // pulse. home is added in the ball's units, so it is multiplied by the pulse here, to make
        // the whole map grow together.
        Vector2 at = new Vector2(moved.X, moved.Y) + home * dot.Parent!.LocalScale.X;
        float far = at.Length() / radius;
        // Pulls a place too far out back to 0.93 of the radius. With radius 2.7, (3, 0) has far =
        // 1.11 and becomes (2.51, 0). This also keeps the root below from getting a negative
        // number.
        at *= far > Edge ? Edge / far : 1;
        // Completes the flat place to a point on the ball: its length is the radius, and the minus
        // chooses the front half.
        var outward = new Vector3(at, -MathF.Sqrt(radius * radius - at.LengthSquared()));
        // Slightly below the surface, so the flat piece sits in the ball and doesn't hover over
        // it.
        Transform.LocalPosition = outward * 0.99f;
        Transform.LocalRotation = Rotations.Look(outward);
    }
}
