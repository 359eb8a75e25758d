/*
 * Builds the planet encounters from code. The models of planets, moons and riders are made once
 * and shared, while each ring gets a brim of its own colour. Add puts ball and hat side by side
 * under a tilted body, so the ring doesn't simply turn with the planet, and hangs the moons on the
 * encounter itself, outside the tilt. It then lists ring and moons in the Planet, which drives
 * them when it spins. Each encounter is handed back inactive.
 */
using Bravonauts.Content;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Planets with a face, and another one that sleeps on their back. They wear their ring like the brim of a hat.</summary>
internal static class ToyPlanetKit
{
    /// <summary>
    /// Shared by the collider, the model, the height of the hat and the helpers that put a face on
    /// the surface, so these change together.
    /// </summary>
    private const float Radius = 1.7f;
    private const int NoteCount = 6;
    private const int Grips = 6;

    private static readonly Model Apricot = MakePlanet("Apricot planet", Color.FromHex("FFB27A"), Color.FromHex("D0679A"), Color.FromHex("FF8E7A"));
    private static readonly Model Mint = MakePlanet("Mint planet", Color.FromHex("8FF0D0"), Color.FromHex("3F8FC8"), Color.FromHex("FF9AB8"));
    private static readonly Model Rose = MakePlanet("Rose planet", Color.FromHex("FF9AC4"), Color.FromHex("8A5AD8"), Color.FromHex("FF5A8A"));

    private static readonly Model Moon = new("Little moon", make =>
    {
        Prepare(make);
        make.Ball(0.42f, default, SpaceLook.Cream, low: Color.FromHex("D8B4E8"));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The eyes' centres lie on the surface, about 0.42 from the middle, on the -Z side.
            // The moon has a face only there, which is why AddMoon forbids it to spin.
            make.Ball(0.05f, new Vector3(side * 0.13f, 0.08f, -0.39f), Bright.Ink);
        }

        make.Ball(new Vector3(0.12f, 0.1f, 0.05f), new Vector3(0.1f, -0.22f, -0.33f), Color.FromHex("E8C8E8"));
    });

    /// <summary>Sits on the brim with dangling legs.</summary>
    private static readonly Model Rider = new("Star mouse", make =>
    {
        Prepare(make);
        // The centre is as high as the half height, so the model's origin is the spot it sits on.
        make.Ball(new Vector3(0.17f, 0.2f, 0.16f), new Vector3(0, 0.2f, 0), SpaceLook.Lemon);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.1f, 0.1f, 0.04f), new Vector3(side * 0.14f, 0.42f, 0), SpaceLook.Lemon);
            make.Ball(0.03f, new Vector3(side * 0.06f, 0.26f, -0.15f), Bright.Ink);
            make.Ball(0.05f, new Vector3(side * 0.07f, 0.02f, -0.12f), Bright.Tangerine);
        }
    });

    public static SceneObject[] AddTo(Scene scene) =>
        [Add(scene, Apricot, SpaceLook.Turquoise, moons: 1), Add(scene, Mint, SpaceLook.Lemon, moons: 2),
            Add(scene, Rose, SpaceLook.Cream, moons: 1), Add(scene, Mint, SpaceLook.Lemon, moons: 1)];

    private static SceneObject Add(Scene scene, Model look, Color brim, int moons)
    {
        SceneObject encounter = scene.Create(look.Name);
        encounter.Add<WarpableElement>();

        // Behind the hero's way.
        SceneObject body = new("Body", encounter.Transform, new Vector3(0, 0, 3.5f));
        // Leans planet and hat together. Planet reads its axis from its own up, so taps and drags
        // follow the tilt.
        body.Transform.LocalEulerAngles = new Vector3(0, 0, -12);
        SceneObject ball = new("Planet", body.Transform) { Layer = Layers.Named("Actors") };
        ball.Add<SphereCollider>(static it => it.Radius = Radius);
        ball.Add<InputHandler>();
        ball.Add<HeardWhenTouched>();
        look.Make(ball.Transform);
        // At 0.88 above the middle the ball is only about 1.45 wide from its axis, so the brim's
        // opening of about 1.6 clears it.
        Transform hat = new SceneObject("Hat", body.Transform, new Vector3(0, Radius * 0.52f, 0)).Transform;
        Ring ring = AddRing(hat, brim);
        Planet planet = ball.Add<Planet>(it => (it.visualRadius, it.tapAudioEventName) = (3.4f, "planet_ontap"));
        planet.rings.Add(ring);
        for (int i = 0; i < moons; i++)
        {
            planet.moons.Add(AddMoon(encounter, ball, i));
        }

        encounter.SetActive(false);
        return encounter;
    }

    private static Ring AddRing(Transform hat, Color color)
    {
        SceneObject ring = new("Ring", hat) { Layer = Layers.Named("Actors") };
        MakeBrim(color).Make(ring.Transform);
        for (int i = 0; i < Grips; i++)
        {
            // All round: it turns, and stands out beside the planet now here, now there.
            SceneObject grip = new("Grip", ring.Transform);
            // Reaches from 1.65 to 2.55 from the axis, just over the brim's width. At a distance
            // of 2.1, six boxes 2.4 long nearly close the circle and leave the middle free for the
            // planet.
            grip.Add<BoxCollider>(static box => (box.Center, box.Size) = (new Vector3(2.1f, 0, 0), new Vector3(0.9f, 0.5f, 2.4f)));
            grip.Transform.LocalEulerAngles = new Vector3(0, i * 360f / Grips, 0);
        }

        // The riders are children of the ring and go round with it. They sit about 2.2 and 2.1
        // from the axis, between the brim's edges at 1.72 and 2.5.
        Rider.Make(ring.Transform, new Vector3(1.3f, 0.1f, -1.75f), turn: 143 - 180);
        Rider.Make(ring.Transform, new Vector3(-1.9f, 0.1f, 0.9f), turn: 65);
        ring.Add<InputHandler>();
        ring.Add<HeardWhenTouched>();
        return ring.Add<Ring>(it =>
        {
            (it.orbitSpeed, it.aSource) = (14, ring.Add<AudioSource>(static source => source.Volume = 0.6f));
            // Clips and times both run to NoteCount, because Ring plays nothing if their numbers
            // differ. The times go from 0.125 to 0.75 in even steps.
            it.audioNotes = [.. Enumerable.Range(1, NoteCount)
                .Select(static number => GameSounds.ClipIn("Places/SpaceRescue", $"ring_note_{number}"))];
            it.noteTimes = [.. Enumerable.Range(1, NoteCount).Select(static number => number / 8f)];
        });
    }

    /// <summary>
    /// Number 0 starts on the right at 22 degrees a second, number 1 farther out on the left at 14,
    /// both level in depth with the planet. From 1 on, all would start at the same X, so a third
    /// moon needs a place of its own.
    /// </summary>
    private static Moon AddMoon(SceneObject encounter, SceneObject planet, int number)
    {
        SceneObject moon = new("Moon", encounter.Transform,
            new Vector3(number == 0 ? 3 : -3.6f, number * 0.5f - 0.8f, 3.5f))
        { Layer = Layers.Named("Actors") };
        // Larger than the drawn ball of 0.42, so that a finger just beside the moon still catches
        // it.
        moon.Add<SphereCollider>(static it => it.Radius = 0.6f);
        moon.Add<InputHandler>();
        moon.Add<HeardWhenTouched>();
        // This is the model; Moon in the signature and in Add is the component.
        ToyPlanetKit.Moon.Make(moon.Transform);
        return moon.Add<Moon>(it => (it.pivotRef, it.orbitSpeed, it.transformCanSpin) = (planet.Transform, 22 - 8 * number, false));
    }

    private static Model MakeBrim(Color color) => new("Brim", make =>
    {
        Prepare(make);
        // An outline of distance from the axis and height, turned into a flat band. The two tubes
        // below cover its outer and inner edges.
        make.Turned([new(1.72f, -0.05f), new(2.5f, -0.02f), new(2.5f, 0.06f), new(1.72f, 0.05f)], default, color, round: 0.02f, sides: 40);
        make.Tube(Rings.Level(2.5f, 0.02f, 36), 0.09f, Color.Lerp(color, Color.White, 0.4f), steps: 2);
        make.Tube(Rings.Level(1.74f, 0.04f, 32), 0.12f, Bright.Tangerine, steps: 2);
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 10);
            // Ten studs, 36 degrees apart, without which the even band would look the same however
            // far it had turned.
            make.Ball(new Vector3(0.1f, 0.06f, 0.1f), new Vector3(cosine * 2.14f, 0.05f, sine * 2.14f), Bright.Tangerine);
        }
    });

    private static Model MakePlanet(string name, Color high, Color low, Color cheeks) => new(name, make =>
    {
        Prepare(make);
        make.Detail = 1.4f;
        make.Ball(Radius, default, high, low: low);

        // The only hair, which nobody is to see.
        make.Tube([new(0, Radius - 0.05f, 0), new(0.1f, Radius + 0.3f, 0), new(-0.12f, Radius + 0.46f, 0), new(0.04f, Radius + 0.6f, 0)],
            0.045f, Bright.Chocolate);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.2f, 0.26f, 0.1f), On(side * 0.5f, 0.22f), Color.White);
            // Pupil and glint are moved 0.07 and 0.14 towards -Z, so that each stands out from the
            // layer beneath it.
            make.Ball(new Vector3(0.13f, 0.17f, 0.08f), On(side * 0.47f, 0.2f) - new Vector3(0, 0, 0.07f), Bright.Ink);
            // The 0.05 isn't multiplied by side, so both glints sit on the same side of their
            // pupils instead of mirroring each other.
            make.Ball(0.045f, On(side * 0.47f - 0.05f, 0.28f) - new Vector3(0, 0, 0.14f), Color.White);
            make.Ball(new Vector3(0.2f, 0.13f, 0.06f), On(side * 0.86f, -0.2f), cheeks);

            // Asleep, on the other side.
            make.Tube([Behind(side * 0.66f, 0.16f), Behind(side * 0.47f, 0.04f), Behind(side * 0.28f, 0.16f)], 0.045f, Bright.Ink, steps: 4);
            make.Ball(new Vector3(0.2f, 0.13f, 0.06f), Behind(side * 0.86f, -0.2f), cheeks);
        }

        // Nine points on a parabola: the middle is at -0.54 and the ends, at i = -4 and 4, rise by
        // 0.28 to -0.26, which makes a smile.
        make.Tube([.. Enumerable.Range(-4, 9).Select(static i => On(i * 0.095f, -0.54f + 0.0175f * i * i))], 0.06f, Bright.Ink, steps: 2);
        make.Ball(new Vector3(0.12f, 0.15f, 0.06f), Behind(0, -0.36f), Bright.Ink);

        // Finds the depth at which a point lies on the front of the ball: (0.5, 0.22) gets a Z of
        // about -1.61. x and y must stay within Radius of the middle, or the root is not a number.
        static Vector3 On(float x, float y) => new(x, y, -MathF.Sqrt(Radius * Radius - x * x - y * y));
        // The same point mirrored to the back, which faces front when Planet comes to rest half a
        // turn from its default.
        static Vector3 Behind(float x, float y) => On(x, y) * new Vector3(1, 1, -1);
    });

    private static void Prepare(ModelBuilder make) => (make.IsOffGround, make.CastsShadow) = (true, false);
}
