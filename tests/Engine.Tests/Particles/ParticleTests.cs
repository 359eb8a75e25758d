/*
 * Checks particle systems by running them for known times and looking at the count, places and
 * painted corners of their particles. Most expected numbers follow from rate times time, rate
 * times distance, or lifetime. Tests that use Smoke set their own values first and then start the
 * system with Play or Emit, since it does not play by itself.
 */
using System.Numerics;

namespace Engine.Tests.Particles;

public sealed class ParticleTests : StageTest
{
    [Fact]
    public void An_effect_bursts_at_once_and_ends_itself_with_its_last_particle()
    {
        var template = new SceneObject("Dust");
        template.Add<ParticleSystem>(dust =>
        {
            dust.bursts = [new ParticleBurst(12)];
            dust.duration = 0.1f;
            dust.lifetime = 0.5f;
            dust.destroysItself = true;
        });
        var sparks = new SceneObject("Sparks", template.Transform);
        sparks.Add<ParticleSystem>(spark =>
        {
            // These sparks are born at 0.2 seconds and live for 1, so they outlast the dust, whose
            // particles are gone soon after 0.5.
            spark.bursts = [new ParticleBurst((3, 5), At: 0.2f)];
            spark.duration = 0.3f;
            spark.lifetime = 1;
        });
        // Compared again at the end: effects must not draw from the common random source, or a
        // mere puff of dust would change all later draws from it.
        int drawsBefore = (int)Rng.Source.Draws;

        ParticleSystem effect = template.Get<ParticleSystem>()!.Spawn(new Vector3(1, 2, 3), Quaternion.Identity);
        Stage.Step();
        Assert.Equal(12, effect.Count);
        Assert.True(effect.Bounds.Contains(new Vector3(1, 2, 3.1f)));

        Stage.Run(0.6f);
        Assert.Equal(0, effect.Count);
        Assert.InRange(effect.SceneObject.Find("Sparks")!.Get<ParticleSystem>()!.Count, 3, 5);
        // The effect has no particles of its own left, but those of its child keep it alive until
        // about 1.2 seconds.
        Assert.False(effect.IsDestroyed);

        Stage.Run(0.7f);
        Assert.True(effect.IsDestroyed);
        Assert.Equal(drawsBefore, (int)Rng.Source.Draws);
    }

    [Fact]
    public void Chips_hop_on_the_floor_below_and_pay_no_heed_to_what_is_narrow()
    {
        AddFloor(new Vector3(10, 1, 10), top: 1);
        // This narrow block rises to 2, above the wide floor at 1. Chips that took notice of it
        // would come to rest higher than the range checked below.
        AddFloor(new Vector3(1, 1, 1), top: 2);
        ParticleSystem chips = Scene.Create("Chips").Add<ParticleSystem>(it =>
        {
            it.bursts = [new ParticleBurst(10)];
            it.duration = 0.1f;
            it.lifetime = 9;
            it.speed = (0, 1);
            it.size = 0.2f;
            (it.gravity, it.bounce) = (1, 0.5f);
        });
        chips.Transform.Position = new Vector3(0, 4, 0);
        Stage.Run(0.95f);
        // A fall of 3 units takes about 0.8 seconds, so by now some chips have hit the floor and
        // are on their way up again.
        Assert.Contains(chips.Particles.ToArray(), chip => chip.Velocity.Y > 0.5f);
        Stage.Run(5);
        Assert.All(chips.Particles.ToArray(), chip => Assert.InRange(chip.Position.Y, 1, 1.15f));

        void AddFloor(Vector3 size, float top)
        {
            Scene.Create("Floor", new Vector3(0, top - size.Y / 2, 0)).Add<BoxCollider>().Size = size;
        }
    }

    [Fact]
    public void Playing_pausing_and_stopping_follow_one_cycle()
    {
        ParticleSystem smoke = Smoke();
        smoke.lifetime = 0.5f;
        smoke.ratePerSecond = 60;

        smoke.Play();
        Stage.Run(0.25f);
        // Play on a playing system must not start it over: 0.25 and 0.1 seconds at 60 per second
        // give 15 + 6 = 21.
        smoke.Play();
        Stage.Run(0.1f);
        Assert.Equal(21, smoke.Count);

        smoke.Pause();
        Stage.Run(2);
        Assert.Equal(21, smoke.Count);

        smoke.Play();
        Stage.Run(0.1f);
        // The pause took nothing from the lifetimes. Only 0.45 seconds have been played, less than
        // the lifetime of 0.5, so 6 more make 27.
        Assert.Equal(27, smoke.Count);

        smoke.Stop();
        // Stop ends the emission only; particles already there live out their time.
        Assert.Equal(27, smoke.Count);
        Stage.Run(0.6f);
        Assert.Equal(0, smoke.Count);
        Assert.False(smoke.IsAlive);

        smoke.Play();
        smoke.emits = false;
        Stage.Run(0.2f);
        Assert.Equal(0, smoke.Count);
    }

    [Fact]
    public void What_a_moving_thing_leaves_behind_stays_and_can_be_ended_by_height()
    {
        ParticleSystem trail = Smoke();
        trail.ratePerUnit = 10;
        trail.speed = 0;
        trail.lifetime = 10;
        trail.Play();
        for (int frame = 0; frame < 60; frame++)
        {
            trail.Transform.Position += new Vector3(0, 2f / 60, 0);
            Stage.Step();
        }

        // The object rises 2 units in 60 frames, and 10 particles per unit make about 20.
        Assert.InRange(trail.Count, 19, 21);
        float[] heights = trail.Particles.ToArray().Select(particle => particle.Position.Y).ToArray();
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.Equal(0.1f, pair.Second - pair.First, 0.04f));

        // The ref makes End act on the particle in the system and not on a copy of it.
        foreach (ref Particle particle in trail.Particles)
        {
            if (trail.PlaceOf(particle).Y >= 1)
            {
                particle.End();
            }
        }

        Stage.Step();
        Assert.InRange(trail.Count, 9, 10);
    }

    [Fact]
    public void Local_particles_travel_with_their_object_and_gravity_still_pulls_down()
    {
        ParticleSystem glow = Smoke();
        glow.isLocal = true;
        glow.speed = 0;
        glow.gravity = 1;
        // The quarter turn points the object's own Y along world Z. Gravity applied in local
        // directions would show as a shift in Z.
        glow.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        glow.Emit(1);
        glow.Transform.Position = new Vector3(5, 10, 0);
        Stage.Run(0.5f);

        Vector3 place = glow.PlaceOf(glow.Particles[0]);
        Assert.Equal(5, place.X, 0.01f);
        // Half a second of fall takes about 1.2 from the height of 10, to which the particle was
        // carried with its object.
        Assert.InRange(place.Y, 8.6f, 8.9f);
        Assert.Equal(0, place.Z, 0.01f);
    }

    [Theory]
    [InlineData(0, false, 0, 0.5f)]
    [InlineData(90, false, 0, 0.5f)]
    [InlineData(0, true, 0, 0.5f)]
    [InlineData(0, true, 0.6f, 0)]
    public void A_particle_is_painted_turned_and_with_its_picture_of_the_sheet(float rotation, bool playsSheet, float passed, float lowest)
    {
        Camera eye = Scene.Create("Camera", new Vector3(0, 0, -10)).Add<Camera>();
        ParticleSystem notes = Smoke();
        (notes.speed, notes.size, notes.lifetime, notes.rotation) = (0, 2, 1, rotation);
        (notes.sheetRows, notes.playsSheet) = (playsSheet ? 2 : 1, playsSheet);
        notes.Emit(1);
        Stage.Run(passed);
        Painting painting = new();
        notes.Paint(painting, eye);

        // The corner with the lower left end of the picture.
        PaintCorner first = painting.Corners[0];
        // With two rows the first picture is the upper one, whose lower edge lies at 0.5. After
        // 0.6 of a lifetime of 1 the lower one is shown, from 0. Without a sheet the picture
        // starts at 0.
        Assert.Equal(playsSheet ? lowest : 0, first.TexturePlace.Y, 0.01f);
        // A size of 2 puts the corners 1 away from the middle on both axes, and a quarter turn
        // takes (-1, -1) to (1, -1).
        Assert.Equal(rotation == 90 ? new Vector2(1, -1) : new Vector2(-1, -1), first.Position.XY() - notes.Transform.Position.XY(), (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void A_system_that_was_carried_elsewhere_leaves_nothing_on_the_way()
    {
        ParticleSystem trail = Smoke();
        (trail.ratePerUnit, trail.lifetime) = (10, 10);
        trail.Play();
        Stage.Step();
        trail.Stop();
        trail.Transform.Position = new Vector3(50, 0, 0);
        // Playing anew must measure from the new place. Were the 50 units counted as travelled, 10
        // per unit would give hundreds of particles.
        trail.Play();
        Stage.Step();
        Assert.Equal(0, trail.Count);
    }

    [Fact]
    public void A_running_system_makes_no_garbage()
    {
        ParticleSystem smoke = Smoke();
        smoke.loops = true;
        smoke.ratePerSecond = (50, 200);
        smoke.bursts = [new ParticleBurst((5, 10), 0.3f)];
        smoke.destroysItself = true;
        smoke.Play();
        // The first run lets storage grow to its working size, so that only the steady state is
        // measured.
        Stage.Run(5);
        Assert.Equal(0, Garbage.Of(() => Stage.Run(5)));
    }

    private ParticleSystem Smoke() => Scene.Create("Smoke").Add<ParticleSystem>(smoke =>
    {
        smoke.playsOnEnable = false;
        smoke.duration = 100;
    });
}
