/*
 * Surrounds the room with colliders that answer a touch with particles and a sound. AddTo works
 * out the boxes, and Add puts those of one zone on a single object, where they share one touch
 * component. The scene must already hold exactly one TouchSounds, since Add looks it up with
 * Single, which throws otherwise.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What lies below and beside the rail. Foam bricks hop out where the pit is touched; the walls just sparkle.</summary>
internal static class FoamPit
{
    private static readonly KeptForScenes<Mesh> Brick = new(static () => Shapes.Box(Vector3.One, 0.12f));

    public static void AddTo(Scene scene, Vector3 size, float top)
    {
        const float thickness = 1;
        // The centre lies half a thickness down, so that the upper face of the box is exactly at
        // top.
        Add(scene, "Pit", "sfx_bean_bag", MakeBricks(), (new Vector3(0, top - thickness / 2, 0), new Vector3(size.X, thickness, size.Z)));
        // The side and back boxes are centred on height 0 and twice size.Y high, so they reach up
        // to size.Y, where the ceiling box is centred. The side towards negative Z gets no box.
        Add(
            scene,
            "Hall",
            "sfx_tap",
            Particles.Sparkle.Get<ParticleSystem>()!,
            (new Vector3(-size.X / 2, 0, 0), new Vector3(thickness, size.Y * 2, size.Z)),
            (new Vector3(size.X / 2, 0, 0), new Vector3(thickness, size.Y * 2, size.Z)),
            (new Vector3(0, size.Y, 0), new Vector3(size.X, thickness, size.Z)),
            (new Vector3(0, 0, size.Z / 2), new Vector3(size.X, size.Y * 2, thickness)));
    }

    private static void Add(Scene scene, string name, string sound, ParticleSystem answer, params ReadOnlySpan<(Vector3 Center, Vector3 Size)> boxes)
    {
        SceneObject part = scene.Create(name);
        foreach ((Vector3 center, Vector3 size) in boxes)
        {
            part.Add<BoxCollider>(box => (box.Center, box.Size) = (center, size));
        }

        TouchInputComponent touch = part.Add<TouchInputComponent>();
        scene.FindAll<TouchSounds>(includeInactive: true).Single().things.Add(part);
        part.Add<OnTouchEffectsTriggerer>(it =>
        {
            it.touchComponents = [touch];
            // Collected after the loop above, so that all boxes of the zone are in it.
            it.colliders = [.. part.GetAll<Collider>()];
            it.particles = [answer];
            it.soundGroups = [sound];
        });
    }

    private static ParticleSystem MakeBricks() => new SceneObject("Foam bricks").Add<ParticleSystem>(bricks =>
    {
        (bricks.solid, bricks.SharedMaterial) = (Brick.Value, Finishes.Of(Finish.Dull));
        bricks.towards = Vector3.UnitY;
        bricks.spread = (5, 32);
        bricks.speed = (4.5f, 7.5f);
        bricks.gravity = 1;
        (bricks.bursts, bricks.lifetime, bricks.size) = ([new ParticleBurst((6, 9))], (0.9f, 1.3f), (0.22f, 0.5f));
        (bricks.rotation, bricks.spin, bricks.destroysItself) = ((0, 360), (-300, 300), true);
        // Spreads the colours evenly from 0 to 1: five would lie at 0, 0.25, 0.5, 0.75 and 1.
        // There must be at least two, or the division is 0 by 0.
        bricks.startColors = new Gradient([.. ZuviaWallSet.FoamColors.Select((color, i) =>
            ((float)i / (ZuviaWallSet.FoamColors.Length - 1), color))]);
        // A brick keeps its size for 80% of its life and then shrinks to nothing, instead of
        // vanishing at once.
        bricks.sizeOverLife = Curve.Through((0, 1), (0.8f, 1), (1, 0));
    });
}
