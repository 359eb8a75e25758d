/*
 * Describes the van as a model of simple shapes and makes the actor template from it that Chase
 * uses as the villain's vehicle. The recipe in Look sets axles and wheels first, then the body
 * with drum, stage, roof and tuba. Wheel is called once for each of the four corners.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>A bandstand on wheels. Krakoll stands on it and plays, and it loses a little more of itself at each bump.</summary>
internal static class KrakollsVan
{
    /// <summary>
    /// Also the height of the axles, so the tyres just touch the ground at 0.
    /// </summary>
    private const float WheelRadius = 0.44f;

    private static readonly Color Burgundy = Color.FromHex("8E2444");

    public static readonly Model Look = new("Krakoll's van", make =>
    {
        foreach (float z in (ReadOnlySpan<float>)[1.25f, -1.2f])
        {
            make.Rod(new Vector3(-0.72f, WheelRadius, z), new Vector3(0.72f, WheelRadius, z), 0.06f, Bright.Silver);
            foreach (int side in (int[])[-1, 1])
            {
                make.Part("Wheel", new Vector3(side * 0.72f, WheelRadius, z), Wheel);
            }
        }

        // Heights in the body count from the axles: 0.5 in there is 0.94 above the ground.
        make.Part("Body", new Vector3(0, WheelRadius, 0), body =>
        {
            body.Block(new Vector3(1.5f, 0.62f, 3.7f), new Vector3(0, -0.05f, 0), Burgundy, round: 0.2f);
            body.Block(new Vector3(1.56f, 0.12f, 3.76f), new Vector3(0, 0.5f, 0), Bright.Silver, round: 0.05f);

            // The nose is a big drum.
            body.Can(0.66f, 0.5f, new Vector3(0, 0.5f, 1.62f), Bright.Cream, new Vector3(90, 0, 0), 0.05f);
            body.Can(0.7f, 0.12f, new Vector3(0, 0.5f, 1.98f), Burgundy, new Vector3(90, 0, 0), 0.04f);
            // Just in front of the drum, which ends at 1.62 + 0.5 = 2.12.
            body.Cutout(Outlines.Star(0.42f), 0.04f, new Vector3(0, 0.5f, 2.14f), Burgundy, new Vector3(0, 180, 0), 0.01f);

            // A stage with a striped roof on posts.
            body.Block(new Vector3(1.4f, 0.14f, 2.5f), new Vector3(0, 0.6f, -0.45f), Calm.LightPlank, round: 0.04f);
            foreach (int side in (int[])[-1, 1])
            {
                foreach (float z in (ReadOnlySpan<float>)[0.7f, -1.6f])
                {
                    body.Rod(new Vector3(side * 0.64f, 0.7f, z), new Vector3(side * 0.64f, 3.05f, z), 0.055f, Bright.Silver);
                }

                // Cymbals that hang by a thread.
                body.Can(0.34f, 0.05f, new Vector3(side * 0.82f, 1.15f, -0.9f), Bright.Sun, new Vector3(0, 0, side * 78), 0.02f);
                body.Can(0.26f, 0.05f, new Vector3(side * 0.82f, 1.05f, -0.1f), Bright.Honey, new Vector3(0, 0, side * 80), 0.02f);
            }

            // Eight slats from front to back, 0.345 apart and 0.34 deep, so a narrow gap stays
            // between them. The sine lifts the middle: the first slat is at about 3.07, the fourth
            // at about 3.15.
            for (int i = 0; i < 8; i++)
            {
                body.Block(new Vector3(1.72f, 0.14f, 0.34f),
                    new Vector3(0, 3.05f + 0.1f * MathF.Sin((i + 0.5f) / 8 * MathF.PI), 0.76f - i * 0.345f),
                    i % 2 == 0 ? Burgundy : Bright.Cream, round: 0.05f);
            }

            // A tuba for an exhaust.
            body.Tube([new(0.3f, 0.3f, -1.8f), new(0.34f, 0.5f, -2.15f), new(0.34f, 1.1f, -2.2f)], 0.12f, Bright.Honey);
            // The outline goes up the outside to the rim and back down the inside, which leaves
            // the bell hollow. It begins at 1.05, a little below the end of the tube at 1.1, so
            // that no gap shows.
            body.Turned([new(0, 0), new(0.12f, 0), new(0.2f, 0.3f), new(0.46f, 0.55f), new(0.4f, 0.55f), new(0, 0.2f)],
                new Vector3(0.34f, 1.05f, -2.2f), Bright.Sun, round: 0.03f);
            // On top of the stage, 0.6 + 0.14. Whoever stands there sinks in or floats if only one
            // of them is changed.
            body.Spot("Seat", new Vector3(0, 0.74f, -0.5f));
            body.Finish = Finish.Glowing;
            foreach (int side in (int[])[-1, 1])
            {
                body.Ball(0.13f, new Vector3(side * 0.56f, 0.34f, 1.84f), Bright.Cream);
            }
        });
    });

    /// <summary>A template for the cast: who is on its first seat stands there.</summary>
    public static SceneObject Make()
    {
        SceneObject van = RoadVehicle.Make(Look, RoadAbilities.Van, Traits.Resident);
        van.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_horn");
        return van;
    }

    private static void Wheel(ModelBuilder wheel)
    {
        // Turned to lie along the axle and shifted by half its length, 0.13 for 0.26, to sit in
        // the middle. Length and shift have to change together.
        wheel.Can(WheelRadius, 0.26f, new Vector3(0.13f, 0, 0), Bright.Ink, new Vector3(0, 0, 90), 0.07f);
        wheel.Can(0.26f, 0.3f, new Vector3(0.15f, 0, 0), Bright.Sun, new Vector3(0, 0, 90), 0.03f);
        // Wider than tyre and hub, so it shows on both sides. As the only part that isn't round,
        // it makes the turning visible.
        wheel.Block(new Vector3(0.33f, 0.4f, 0.07f), new Vector3(0, -0.2f, 0), Burgundy, round: 0.02f);
    }
}
