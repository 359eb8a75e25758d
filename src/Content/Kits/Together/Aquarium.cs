/*
 * Builds a fish tank and the school that swims in it. AddTo places the model, fills a basin with
 * plants and water, puts the fish under a school object in the middle of the water, and returns
 * the activity that moves them. LeadsSchool sits on that same school object and shifts it, either
 * along a fixed round or to where a finger touches the glass or the frame. Water gives the inner
 * size on which the model, the swimming room and the height limit depend, so a change to it
 * carries through.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A tank as large as a window, with a school of fish. They swim after a finger, and swerve when somebody walks by.</summary>
public static class Aquarium
{
    private const float Foot = 0.5f;
    private const float MemberSize = 1.25f;
    private static readonly Vector3 Water = new(5, 2.5f, 1.5f);

    /// <summary>
    /// One object shared by the fish of all aquariums, so a change at run time would show in every
    /// one of them.
    /// </summary>
    private static readonly FlySettingsSo Swimming = new()
    {
        Name = "Swimming",
        flySettings = new()
        {
            moveSpeed = 0.4f,
            moveSmoothing = 0.6f,
            turnSmoothing = 0.6f,
            movementLerpMode = MoveMode.Lerp,
            rotationOffset = Vector3.Zero,
            leanAmount = 5,
            turnThreshold = 1,
            idleRotateBack = 1
        },
    };

    public static SchoolActivity AddTo(Scene scene, Standing place, RideColors colors, int fish = 8)
    {
        SceneObject tank = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        tank.MakeTouchable();
        tank.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        SceneObject basin = new("Basin", tank.Transform, new Vector3(0, Foot, 0));
        SeaThings.Weeds[0].Make(basin.Transform, new Vector3(-1.9f, 0, 0.3f), scale: 0.65f);
        SeaThings.Weeds[1].Make(basin.Transform, new Vector3(1.7f, 0, 0.35f), scale: 0.55f);
        SeaThings.Corals[0].Make(basin.Transform, new Vector3(0.9f, 0, 0.2f), scale: 0.45f);
        SeaThings.TreasureChest.Make(basin.Transform, new Vector3(-0.7f, 0, 0.25f), turn: 15, scale: 0.5f);
        WaterPlay water = PoolWater.AddTo(basin, Water, murk: 0.16f);
        // The position has to be set before LeadsSchool starts, because it takes it as the middle
        // of its movements.
        SceneObject school = new("School", basin.Transform, new Vector3(0, Water.Y / 2, 0));
        for (int i = 0; i < fish; i++)
        {
            // With more fish than kinds, the kinds start over from the first.
            AddFish(school, Swimmers.Fish[i % Swimmers.Fish.Count], i);
        }

        school.Add<TransformSchoolParameters>(it => it.avoidanceMaps =
        [
            new() { filter = scene.FilterFor(Traits.Humanoid).Get<TraitBasedActorFilter>(), avoidanceStrength = 0.03f },
        ]);
        // Leaves a margin for the fish around the leading point: 5 / 2 - 1.1 = 1.4 to each side
        // and 2.5 / 2 - 0.85 = 0.4 up and down. Depth stays at zero.
        school.Add<LeadsSchool>(it => (it.glass, it.frame, it.room) = (water.touch, tank, new Vector3(Water.X / 2 - 1.1f, Water.Y / 2 - 0.85f, 0)));
        // The limit is a height in the scene, not in the tank: 0.5 + 2.5 - 0.7 = 2.3 above the
        // place, which keeps 0.7 below the water's top.
        return school.Add<SchoolActivity>(it => (it.maxY, it.speed) = (place.Beside(0, Foot + Water.Y - 0.7f, 0).Y, 3));
    }

    /// <summary>Each has its place in the school: rows that get narrower to the front and back.</summary>
    private static void AddFish(SceneObject school, Figure figure, int number)
    {
        // The distance from the middle grows with the root of the number, which spreads the fish
        // evenly: number 0 sits in the middle, number 4 is at 1.0 and number 7 at about 1.32.
        Vector2 at = Sunflower.Way(number) * (0.5f * MathF.Sqrt(number));
        // Works on a copy, so the shared figure keeps its own size and traits.
        SceneObject fish = CastFigure.Make(figure with { Size = figure.Size * MemberSize, Traits = [.. figure.Traits, Traits.Resident] });
        fish.Transform.SetParent(school.Transform, keepWorldPose: false);
        // The school is flattened to 0.55 of its height to suit the low tank, and the remainder by
        // three puts neighbours in number at depths -0.28, 0 and 0.28.
        fish.Transform.LocalPosition = new Vector3(at.X, at.Y * 0.55f, (number % 3 - 1) * 0.28f);
        fish.Add<FlyComponent>(it => it.flySettings = Swimming);
    }

    private static Model Shape(Color frame, Color cabinet) => new("Aquarium", make =>
    {
        (float width, float depth) = (Water.X + 0.3f, Water.Z + 0.3f);
        make.Block(new Vector3(width, Foot - 0.08f, depth), default, cabinet, round: 0.08f);
        make.Block(new Vector3(width + 0.12f, 0.12f, depth + 0.12f), new Vector3(0, Foot - 0.12f, 0), frame, round: 0.05f);
        // The sand reaches from 0.47 to 0.55, so its top shows above the frame, which ends at 0.5.
        make.Block(new Vector3(Water.X, 0.08f, Water.Z), new Vector3(0, Foot - 0.03f, 0), Calm.Sand, round: 0.02f);
        for (int i = 0; i < 4; i++)
        {
            make.Cutout(Outlines.Circle(0.13f), 0.05f, new Vector3((i - 1.5f) * 1.1f, 0.21f, -depth / 2), frame, round: 0.02f);
        }

        // Before a bright wall one sees them best.
        make.Finish = Finish.Glowing;
        make.Block(new Vector3(Water.X, Water.Y + 0.15f, 0.06f), new Vector3(0, Foot, Water.Z / 2), Color.FromHex("9FE6F5"), round: 0.02f,
            low: Color.FromHex("4DB4E4"));
        // The finish holds for whatever is made after it, so it is changed back here or the posts
        // and rails would glow too.
        make.Finish = Finish.Shiny;
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (float z in (ReadOnlySpan<float>)[-1, 1])
            {
                make.Can(0.09f, Water.Y + 0.2f, new Vector3(x * (Water.X / 2 + 0.06f), Foot, z * (Water.Z / 2 + 0.06f)), frame);
            }

            make.Rod(new Vector3(x * (Water.X / 2 + 0.06f), Foot + Water.Y + 0.2f, -Water.Z / 2),
                new Vector3(x * (Water.X / 2 + 0.06f), Foot + Water.Y + 0.2f, Water.Z / 2), 0.09f, frame);
            // Here x serves as the sign for z: one pass makes a side rail and also the front or
            // the back rail.
            make.Rod(new Vector3(-Water.X / 2, Foot + Water.Y + 0.2f, x * (Water.Z / 2 + 0.06f)),
                new Vector3(Water.X / 2, Foot + Water.Y + 0.2f, x * (Water.Z / 2 + 0.06f)), 0.09f, frame);
        }

        make.Obstacle(new Vector3(width, Foot + Water.Y, depth), default);
    });
}

/// <summary>Goes round in the water, or to where a finger touches the glass.</summary>
internal sealed class LeadsSchool : Component
{
    private const float SecondsOfRound = 11;
    private const float Patience = 2.5f;

    [Required] public SceneObject? glass;

    /// <summary>Who knocks there calls them, too.</summary>
    [Required] public SceneObject? frame;

    /// <summary>How far it may go from the middle.</summary>
    public Vector3 room;

    private Vector3 middle;
    /// <summary>
    /// The time up to which the last touch holds the school; at zero the round begins right away.
    /// </summary>
    private double until;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        middle = Transform.LocalPosition;
        foreach (SceneObject side in (ReadOnlySpan<SceneObject>)[glass!, frame!])
        {
            ITouchInputComponent touch = side.Get<ITouchInputComponent>()!;
            // Dragging calls as pressing does, so the school follows a moving finger, while the
            // bubbles below come once per press.
            touch.OnPointerDown.Merge(touch.OnDragUpdate).Subscribe(Call).AddTo(this);
            touch.OnPointerDown.Subscribe(_ => Particles.Bubbles.Spawn(Transform.Position, Quaternion.Identity)).AddTo(this);
        }
    }

    protected override void OnUpdate()
    {
        if (Time.Now > until)
        {
            // Taken from the clock and not added up, so the round goes on unseen during a call,
            // and the school then aims for where the round has got to by that time.
            float round = (float)(Time.Now / SecondsOfRound) * MathF.Tau;
            // The doubled angle for the height gives a lying figure of eight. A quarter of the
            // way, after 2.75 seconds, it is at x = 1.4 and y = 0; halfway to there at about x =
            // 0.99 and y = 0.4.
            Transform.LocalPosition = middle + new Vector3(MathF.Sin(round) * room.X, MathF.Sin(round * 2) * room.Y, 0);
        }
    }

    private void Call(PointerData finger)
    {
        // Each call starts the 2.5 seconds anew, so the round resumes that long after the last
        // press or drag.
        until = Time.Now + Patience;
        // A point on the screen has no depth of its own, so the distance from the camera to the
        // glass is used for it.
        float depth = Vector3.Distance(mainCamera.Transform.Position, glass!.Transform.Position);
        // Brought into the space of the school's parent, because that is where LocalPosition and
        // the middle are measured.
        Vector3 touched = Transform.Parent!.SceneObject.Transform.ToLocalPoint(mainCamera.ScreenToWorld(new Vector3(finger.Position,
            depth))) - middle;
        // Depth is dropped and the rest is held within the room: a touch at (2.2, -0.9) from the
        // middle leads to (1.4, -0.4). The room must not be negative, as it serves as both bounds.
        Transform.LocalPosition = middle + Vector3.Clamp(touched with { Z = 0 }, -room, room);
    }
}
