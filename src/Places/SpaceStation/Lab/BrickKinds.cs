/*
 * Builds the lab's bricks in code, once, when the static list is set up; later reads of it give
 * the same objects. For each, Make shapes the thing, puts a material component on its painted
 * parts and fills its property data with a colour, two particle systems and two sound names. The
 * brick's own component lays the colour on those materials when it starts, so Make only has to
 * hand them over.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The bricks of the lab. Each has a colour, something that sparks, and something that one hears; its sign shows what sparks.</summary>
internal static class BrickKinds
{
    public static IReadOnlyList<MonoActor> All { get; } =
    [
        Make("bubbles", "FF6F61", EffectPictures.Bubble, Outlines.Circle(0.11f)),
        Make("chimes", "FFC93C", EffectPictures.Star, Outlines.Star(0.14f)),
        Make("clock", "3E8EF7", EffectPictures.Ring, Outlines.Pie(0.13f, 40, 320)),
        Make("frogs", "46B84A", EffectPictures.Leaf, Outlines.Ellipse(0.07f, 0.14f)),
        Make("ghost", "A071E8", EffectPictures.Twinkle, Outlines.Star(0.15f, points: 4, inner: 0.35f)),
        Make("march", "FF8FC0", EffectPictures.Dot, Outlines.Heart(0.13f)),
    ];

    private static MonoActor Make(string voice, string color, Material spark, Vector2[] sign)
    {
        SceneObject brick = Thing.Make(LabLook.Brick($"Brick of {voice}", sign), StationTraits.LabBrick);
        // Made into a list at once: a lazy query would add the components again each time somebody
        // goes through it.
        List<ZorbelBrickMaterial> paint = [.. Painted(brick).Select(static part => part.SceneObject.Add<ZorbelBrickMaterial>())];
        brick.Add<BABSBrickPropertyData>(it =>
        {
            it.brickMaterials = paint;
            it.data.SetColor(Color.FromHex(color));
            it.data.SetParticleSystem(Burst(voice, spark), Loop(voice, spark));
            // The hum comes first, then the tap: "chimes" gives sfx_babs_murmur_chimes and
            // sfx_babs_tap_chimes.
            it.data.SetAudio($"sfx_babs_murmur_{voice}", $"sfx_babs_tap_{voice}");
        });
        return brick.Get<MonoActor>()!;
    }

    /// <summary>The parts that take on a colour.</summary>
    public static IEnumerable<MeshRenderer> Painted(SceneObject thing) =>
        thing.GetAllInChildren<MeshRenderer>().Where(static part => part.SceneObject.Name != LabLook.Details);

    private static ParticleSystem Loop(string name, Material spark) => new SceneObject($"Sparks of {name}").Add<ParticleSystem>(it =>
    {
        (it.SharedMaterial, it.loops, it.playsOnEnable) = (spark, true, true);
        // Leaves room: 6 a second, each living 1.5 seconds at most, make about 9 at a time.
        it.maximum = 16;
        it.ratePerSecond = 6;
        it.towards = Vector3.UnitY;
        it.spread = (0, 40);
        it.speed = (0.25f, 0.55f);
        it.lifetime = (0.9f, 1.5f);
        it.size = (0.09f, 0.2f);
        it.radius = (0.25f, 0.45f);
        // Grows from nothing to full size in the first 30% of its life, then shrinks to nothing,
        // so no spark pops in or out.
        it.sizeOverLife = Curve.Through((0, 0), (0.3f, 1), (1, 0));
    });

    private static ParticleSystem Burst(string name, Material spark) => new SceneObject($"Burst of {name}").Add<ParticleSystem>(it =>
    {
        it.SharedMaterial = spark;
        it.duration = 0.1f;
        // No steady flow; the 30 of the single burst are all there is, and they fit under the
        // maximum of 40.
        it.ratePerSecond = 0;
        it.maximum = 40;
        it.bursts = [new ParticleBurst(30)];
        it.spread = (0, 120);
        it.speed = (2, 5.5f);
        it.drag = 2.2f;
        it.gravity = 0.4f;
        (it.lifetime, it.size) = ((0.6f, 1.2f), (0.18f, 0.42f));
    });
}
