/*
 * Puts a running fountain in a pot and strews pebbles round it. The particle system sits on a
 * spout that is a child of the pot, so it moves along when a tap squashes the pot. The same tap
 * adds 50 drops to the steady stream. The pebbles are one SwarmRenderer with many copies rather
 * than separate objects.
 */
namespace Gallery;

/// <summary>A fountain among pebbles, which a tap makes burst.</summary>
internal static class ParticlesExhibit
{
    private static readonly Material Drop = new("Drop", Shaders.Sprite) { MainTexture = Dots.Stencil("Drop", 32, place => 1 - place.Length()) };

    public static void Build(Stand stand)
    {
        MeshRenderer pot = Toy.Make(stand.Top, Shapes.Cylinder(0.35f, 0.6f), Toy.Orange, new Vector3(0, 0.3f, 0), "Pot");
        // The pot is 0.6 tall with its origin in the middle, so 0.3 up is its rim. The turn by -90
        // degrees points the spout's z axis upwards.
        var spout = new SceneObject("Spout", pot.Transform, new Vector3(0, 0.3f, 0));
        spout.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        ParticleSystem water = spout.Add<ParticleSystem>(system =>
        {
            system.SharedMaterial = Drop;
            system.loops = true;
            // With lifetimes round one second, about 40 drops are in the air at a time.
            system.ratePerSecond = 40;
            system.speed = (3, 3.6f);
            system.spread = (5, 15);
            system.gravity = 0.6f;
            system.lifetime = (0.9f, 1.2f);
            system.size = (0.12f, 0.2f);
            system.startColors = new Gradient(Color.FromHex("7FD3FF"), Color.FromHex("2B7DE9"));
            system.colorOverLife = new Gradient(Color.White, Color.White.WithAlpha(0));
        });
        AddPebbles(stand);
        pot.WhenTapped(tapped =>
        {
            water.Emit(50);
            Tweens.Complete(tapped.Transform);
            tapped.Transform.PunchScale(new Vector3(0.3f, -0.2f, 0.3f), 0.5f);
        });
    }

    private static void AddPebbles(Stand stand)
    {
        // The fixed seed gives the same pebbles on every run. Adding or reordering draws below
        // changes them all.
        var dice = new RandomSource(3);
        new SceneObject("Pebbles", stand.Top).Add<SwarmRenderer>(pebbles =>
        {
            (pebbles.mesh, pebbles.area) = (Shapes.Ball(0.5f, 10), new Bounds(new Vector3(-1.2f, -0.2f, -1.2f), new Vector3(1.2f, 0.2f, 1.2f)));
            // Each pebble is turned 137.5 degrees on from the last, which spreads them round the
            // pot without visible spokes. They lie 0.5 to 1 from the middle, so with their own
            // size they stay inside the area of 1.2 set above; widen both together.
            pebbles.copies = [.. Enumerable.Range(0, 90).Select(number => new SwarmCopy
            {
                Position = Vector3.Transform(new Vector3(dice.Range(0.5f, 1), 0, 0), Rotations.About(Vector3.UnitY, number * 137.5f)),
                Rotation = Quaternion.Identity,
                Size = new Vector3(dice.Range(0.1f, 0.22f), dice.Range(0.06f, 0.1f), dice.Range(0.1f, 0.2f)),
                Color = Color.Lerp(Color.FromHex("F3E3C4"), Color.FromHex("8FA3B8"), dice.Value),
            })];
        });
    }
}
