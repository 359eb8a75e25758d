/*
 * Holds the models of the toys that the machine can make. Each has a white body, which takes on
 * the bricks' colour, and a part called LabLook.Details for faces, wheels and trimmings that keep
 * their own. LabCorner makes one toy from each entry of All for the controller and another from
 * the last entry to stand beside the machine. Faces come from the shared AddFace and look towards
 * negative z.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>What the machine makes. It is white until somebody puts bricks in.</summary>
internal static class LabToys
{
    /// <summary>It has never poured anything but ink.</summary>
    private static readonly Model Teapotopus = new("Teapotopus", make =>
    {
        make.Ball(new Vector3(0.36f, 0.32f, 0.34f), new Vector3(0, 0.44f, 0), Color.White);
        // Pairs of radius and height, turned round the upright axis. Beginning and ending at
        // radius 0 closes the lid at both ends.
        make.Turned([new(0, 0), new(0.2f, 0), new(0.14f, 0.07f), new(0.04f, 0.1f), new(0.07f, 0.17f), new(0, 0.2f)],
            new Vector3(0, 0.72f, 0), Color.White, round: 0.03f, sides: 18);
        make.Tube([new(0.3f, 0.42f, 0), new(0.5f, 0.46f, 0), new(0.56f, 0.66f, 0), new(0.66f, 0.7f, 0)], 0.075f, Color.White, endRadius: 0.05f);
        make.Tube([new(-0.3f, 0.58f, 0), new(-0.52f, 0.62f, 0), new(-0.56f, 0.36f, 0), new(-0.32f, 0.32f, 0)], 0.045f, Color.White);
        // Six arms, 60 degrees apart. The half step starts them at 30 degrees, so none points
        // straight ahead under the face.
        for (int i = 0; i < 6; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 6);
            var away = new Vector3(sine, 0, cosine);
            make.Tube([away * 0.16f + new Vector3(0, 0.24f, 0), away * 0.3f + new Vector3(0, 0.08f, 0),
                away * 0.44f + new Vector3(0, 0.06f, 0), away * 0.5f + new Vector3(0, 0.15f, 0)], 0.07f, Color.White, endRadius: 0.04f);
        }

        make.Part(LabLook.Details, default, static details => AddFace(details, new Vector3(0, 0.47f, -0.335f), 0.12f));
    });

    /// <summary>In a hurry for the first time in its life.</summary>
    private static readonly Model RaceSnail = new("Race snail", make =>
    {
        make.Ball(new Vector3(0.52f, 0.14f, 0.2f), new Vector3(0.02f, 0.24f, 0), Color.White);
        // Laid on its side, the can runs from its position towards negative z. Starting at half
        // its thickness, 0.13, centres the shell on the body.
        make.Can(0.33f, 0.26f, new Vector3(-0.12f, 0.6f, 0.13f), Color.White, new Vector3(-90, 0, 0), round: 0.1f);
        make.Ball(new Vector3(0.17f, 0.2f, 0.17f), new Vector3(0.46f, 0.42f, 0), Color.White);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Side moves the tip in x as well as in z, so that both feelers can be seen from the
            // front, where one would otherwise hide the other.
            make.Rod(new Vector3(0.46f, 0.54f, side * 0.07f), new Vector3(0.5f + side * 0.05f, 0.78f, side * 0.1f), 0.03f, Color.White);
        }

        make.Part(LabLook.Details, default, static details =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                foreach (float x in (ReadOnlySpan<float>)[-0.32f, 0.32f])
                {
                    // The extra 0.045 is half the wheel's thickness and centres it at 0.19 to
                    // either side. The hub is 0.1 thick and gets 0.05, so it stands out by 0.005
                    // on both faces.
                    details.Can(0.14f, 0.09f, new Vector3(x, 0.14f, side * 0.19f + 0.045f), Bright.Ink, new Vector3(-90, 0, 0), round: 0.03f);
                    details.Can(0.06f, 0.1f, new Vector3(x, 0.14f, side * 0.19f + 0.05f), StationLook.Sunshine, new Vector3(-90, 0, 0), round: 0.01f);
                }

                // Repeats the offsets of the feeler's tip, so a change to the feelers has to be
                // made here, too.
                details.Ball(0.075f, new Vector3(0.5f + side * 0.05f, 0.82f, side * 0.1f), StationLook.Cream);
                details.Ball(0.035f, new Vector3(0.51f + side * 0.05f, 0.82f, side * 0.1f - 0.06f), Bright.Ink);
            }

            details.Tube([.. Enumerable.Range(0, 16).Select(static i =>
            {
                (float sine, float cosine) = MathF.SinCos(i * 0.72f);
                // A spiral that narrows from 0.26 to 0.035 over 16 points, in about 1.7 turns.
                // Beyond 18 points the radius would fall below zero. It lies at -0.14, just in
                // front of the shell's face at -0.13.
                return new Vector3(-0.12f + cosine * (0.26f - i * 0.015f), 0.6f + sine * (0.26f - i * 0.015f), -0.14f);
            })], 0.028f, StationLook.Cream, steps: 2);
            details.Tube([new(0.38f, 0.36f, -0.16f), new(0.45f, 0.32f, -0.18f), new(0.53f, 0.36f, -0.15f)], 0.016f, Bright.Ink);
        });
    });

    /// <summary>A sock that wants to go to the moon.</summary>
    private static readonly Model SockRocket = new("Sock rocket", make =>
    {
        make.Turned([new(0, 0.16f), new(0.2f, 0.18f), new(0.27f, 0.45f), new(0.22f, 0.8f), new(0.08f, 1.04f), new(0, 1.08f)], default,
            Color.White, round: 0.05f, sides: 22);
        make.Ball(new Vector3(0.2f, 0.15f, 0.17f), new Vector3(0.26f, 0.26f, 0), Color.White);

        make.Part(LabLook.Details, default, static details =>
        {
            for (int i = 0; i < 3; i++)
            {
                // Turns one fin outline about the upright axis to 30, 150 and 270 degrees.
                details.Within(new Vector3(0, 0.1f, 0), new Vector3(0, i * 120 + 30, 0),
                    () => details.Cutout([new(0.16f, 0), new(0.42f, -0.1f), new(0.36f, 0.2f), new(0.2f, 0.36f)], 0.06f, default,
                        StationLook.Coral, round: 0.02f));
            }

            // At this height the sock is about 0.237 wide from its middle, so a ring of 0.245 lies
            // half sunk in it, like a cuff.
            details.Tube(Rings.Level(0.245f, 0.68f, 20), 0.035f, StationLook.Coral, steps: 1);
            details.Ball(0.07f, new Vector3(0, 1.1f, 0), StationLook.Sunshine);
            AddFace(details, new Vector3(0, 0.5f, -0.26f), 0.09f);
        });
    });

    /// <summary>It listens to everything and keeps it to itself.</summary>
    private static readonly Model Hornshroom = new("Hornshroom", make =>
    {
        // Only the cap is white and takes the colour; the stem belongs to the details. The stem
        // ends at 0.52 and the cap begins at 0.5, so they overlap.
        make.Turned([new(0, 0.5f), new(0.3f, 0.5f), new(0.52f, 0.46f), new(0.46f, 0.68f), new(0.24f, 0.86f), new(0, 0.9f)], default,
            Color.White, round: 0.05f, sides: 26);

        make.Part(LabLook.Details, default, static details =>
        {
            details.Turned([new(0, 0), new(0.26f, 0), new(0.2f, 0.25f), new(0.22f, 0.52f), new(0, 0.52f)], default,
                StationLook.Cream, round: 0.06f, sides: 20);
            foreach ((float x, float y, float size) in (ReadOnlySpan<(float, float, float)>)[(-0.26f, 0.66f, 0.09f),
                (0.06f, 0.72f, 0.11f), (0.31f, 0.6f, 0.07f)])
            {
                // The further a spot is from the middle, the further back it sits, to follow the
                // cap's curve: -0.312 for x = 0.06, but -0.237 for x = 0.31.
                details.Ball(new Vector3(size, size, 0.05f), new Vector3(x, y, -0.33f + MathF.Abs(x) * 0.3f), StationLook.Cream);
            }

            AddFace(details, new Vector3(0, 0.3f, -0.215f), 0.08f);
        });
    });

    /// <summary>
    /// Has to stay below the four models: static members are set from top to bottom, and above them
    /// it would be filled with nulls. The last entry is also the toy that is on show at the start.
    /// </summary>
    public static IReadOnlyList<Model> All { get; } = [Teapotopus, RaceSnail, SockRocket, Hornshroom];

    /// <summary>
    /// Apart is the distance of each eye from the middle, so 0.12 puts them 0.24 from one another.
    /// The mouth keeps its width of 0.12 whatever the value.
    /// </summary>
    private static void AddFace(ModelBuilder make, Vector3 at, float apart)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.035f, 0.05f, 0.025f), at + new Vector3(side * apart, 0.04f, 0.005f), Bright.Ink);
        }

        make.Tube([at + new Vector3(-0.06f, -0.05f, 0), at + new Vector3(0, -0.09f, -0.005f), at + new Vector3(0.06f, -0.05f, 0)], 0.016f,
            Bright.Ink);
    }
}
