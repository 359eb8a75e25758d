/*
 * Builds an actor from a hero's figure and puts him on skis: models go on his body and hands, and
 * a Skis component gets the animator, the snow particles and the tracks it works with. SlopeFoot
 * calls Add once for each hero who has a double. The particles and tracks rest until Skis starts
 * them in a run.
 */
namespace Bravonauts.Places.WinterSports;

/// <summary>Makes the doubles who ski for the heroes.</summary>
internal static class Skiers
{
    /// <summary>Each double has it.</summary>
    public static readonly Trait Skier = new() { Name = nameof(Skier) };

    /// <param name="own">By which the mountain knows who he is.</param>
    public static MonoActor Add(Scene scene, Figure hero, Trait own, Color color)
    {
        // The list replaces the hero's traits instead of adding to them, so whatever the double
        // needs must stand here.
        MonoActor skier = scene.AddGuest(hero with { Traits = [Traits.Humanoid, Traits.Resident, Skier, own] }, 0, 0);
        SceneObject body = skier.SceneObject;
        body.Name = $"{hero.Name} on skis";
        MountainModels.Skis(color).Make(body.Transform);
        PrefabReferences parts = body.Get<PrefabReferences>()!;
        foreach (Transform hand in (ReadOnlySpan<Transform>)[parts.LeftHandAnchor!, parts.RightHandAnchor!])
        {
            MountainModels.Pole.Make(hand).Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        }

        body.Add<Skis>(it =>
        {
            it.animator = parts.Animator;
            it.spray = body.AddParticles("Spray", new Vector3(0, 0.08f, 0.1f), MakeSpray);
            it.burst = body.AddParticles("Landing", new Vector3(0, 0.1f, 0.2f), MakeLanding);
            it.tracks = [AddTrack(body, -0.15f), AddTrack(body, 0.15f)];
        });
        return skier;
    }

    private static TrailRenderer AddTrack(SceneObject body, float side)
    {
        SceneObject track = new("Track", body.Transform, new Vector3(side, 0.03f, -0.5f));
        track.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        return track.Add<TrailRenderer>(it =>
        {
            it.lifetime = 2.4f;
            it.startWidth = 0.13f;
            it.endWidth = 0.13f;
            it.smallestStep = 0.25f;
            it.liesFlat = true;
            // Skis.Pose turns this on while he is on the ground and off during a jump, so the
            // track breaks where he flew.
            it.isEmitting = false;
            (it.startColor, it.endColor) = (WinterLook.Ice, WinterLook.Ice.WithAlpha(0));
        });
    }

    /// <summary>
    /// The rate isn't set here because Skis.Pose sets it in each frame of a run: a push of 20 on
    /// the ground gives 22 + 20 * 9 = 202 a second.
    /// </summary>
    private static void MakeSpray(ParticleSystem snow)
    {
        MakeSnow(snow);
        snow.loops = true;
        snow.duration = 1;
        snow.maximum = 420;
        snow.bursts = [];
        (snow.towards, snow.spread) = (Vector3.UnitZ, (0, 22));
        snow.speed = (6, 13);
        snow.radius = (0, 0.3f);
    }

    /// <summary>
    /// Skis plays this same system at each landing, which is why MakeSnow keeps it from playing by
    /// itself and from destroying itself afterwards.
    /// </summary>
    private static void MakeLanding(ParticleSystem snow)
    {
        MakeSnow(snow);
        (snow.loops, snow.duration) = (false, 0.1f);
        snow.bursts = [new ParticleBurst((34, 42))];
        (snow.towards, snow.spread) = (Vector3.UnitY, (20, 85));
        snow.speed = (2, 6);
    }

    /// <summary>Loose clods, so that one sees them before all that white.</summary>
    private static void MakeSnow(ParticleSystem snow)
    {
        Particles.MakePuffs(snow);
        (snow.playsOnEnable, snow.destroysItself) = (false, false);
        (snow.gravity, snow.drag, snow.bounce) = (0.9f, 1.6f, -1);
        snow.lifetime = (0.35f, 0.9f);
        snow.size = (0.07f, 0.3f);
        snow.startColors = new Gradient(Color.White, Color.FromHex("CFE4FC"));
    }
}
