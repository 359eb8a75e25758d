/*
 * Holds the shell to sleep in, the patchwork blanket that lies over it, and a clock with thirteen
 * marks. Shell and Blanket are modelled around the same origin, so they fit when put at the same
 * place; the back is at positive z, the blanket's open end at negative z.
 */
namespace Bravonauts.Places.SpaceStation;

internal static class BunkLook
{
    /// <summary>A shell full of cushions, to sit and nod off in.</summary>
    public static readonly Model Shell = new("Bunk", make =>
    {
        Color lilac = Color.FromHex("C3A6F0");
        make.Can(0.55f, 0.12f, default, StationLook.Cream, round: 0.05f);
        // The outline runs from the middle out to the rim and back inwards to the middle at 0.4,
        // which makes a bowl with a thick wall.
        make.Turned([new(0, 0.1f), new(0.5f, 0.1f), new(1.02f, 0.42f), new(1.12f, 0.72f), new(1, 0.74f), new(0.86f, 0.5f), new(0, 0.4f)],
            default, lilac, round: 0.05f, sides: 28);

        // A high back with a pillow.
        make.Sheet(
            at =>
            {
                float angle = float.Lerp(-1.25f, 1.25f, at.X);
                (float sine, float cosine) = MathF.SinCos(angle);
                float lean = 1.06f + at.Y * 0.06f;
                // Highest in the middle: 0.6 + 1.35 * √0.72 is about 1.75, and at the ends, where
                // the cosine is 0.315, about 0.85. The Max keeps the root from a negative number
                // if the angle is ever widened beyond about 1.28.
                return new Vector3(sine * lean, 0.6f + at.Y * 1.35f * MathF.Sqrt(MathF.Max(0, cosine - 0.28f)), cosine * lean);
            },
            20,
            5,
            lilac,
            thickness: 0.12f);
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.86f, 0.16f, 0.8f), new Vector3(0, 0.46f, 0), StationLook.Cream);
        make.Ball(new Vector3(0.5f, 0.36f, 0.18f), new Vector3(0, 1.25f, 0.78f), StationLook.Sunshine);
        make.Spot("Seat", new Vector3(0, 0.6f, 0.05f));
        make.Obstacle(new Vector3(1.9f, 0.6f, 1.9f), default);
    });

    /// <summary>Sewn together from everything that was left over.</summary>
    public static readonly Model Blanket = new("Blanket", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        Color[] patches = [StationLook.Coral, StationLook.Sunshine, Bright.Teal, Bright.Pink, StationLook.Cream];
        const int columns = 6;
        const int rows = 4;
        for (int i = 0; i < columns * rows; i++)
        {
            (int column, int row) = (i % columns, i / columns);
            // Adjoining patches ask Over for the same points along their common edge, so no gap
            // opens. The colour moves on by 1 per column and by 2 per row, so neighbours differ:
            // column 1, row 1 gives 3, the pink one.
            make.Sheet(at => Over((column + at.X) / columns, (row + at.Y) / rows), 3, 3,
                patches[(column + row * 2) % patches.Length], thickness: 0.05f);
        }
    });

    /// <summary>A clock that has lost its way: it has thirteen hours.</summary>
    public static readonly Model Clock = new("Station clock", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Can(0.72f, 0.2f, default, StationLook.Coral, new Vector3(-90, 0, 0), round: 0.07f);
        make.Can(0.6f, 0.05f, new Vector3(0, 0, -0.18f), StationLook.Cream, new Vector3(-90, 0, 0), round: 0.02f);
        for (int i = 0; i < 13; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 13);
            make.Ball(0.045f, new Vector3(sine * 0.48f, cosine * 0.48f, -0.24f), Bright.Teal);
        }

        // Both hands begin at the origin of their own part, the middle of the face, so turning the
        // part swings the hand round it.
        make.Part("Long hand", new Vector3(0, 0, -0.27f), hand => hand.Rod(default, new Vector3(0, 0.42f, 0), 0.035f, Bright.Ink));
        make.Part("Short hand", new Vector3(0, 0, -0.3f), hand => hand.Rod(default, new Vector3(0, 0.27f, 0), 0.05f, Bright.Cherry));
    });

    /// <summary>Over the knees and the belly, and a little way down in front.</summary>
    private static Vector3 Over(float across, float along)
    {
        float angle = (across - 0.5f) * 2.5f;
        (float sine, float cosine) = MathF.SinCos(angle);
        float reach = float.Lerp(0.3f, 0.98f, along);
        // Falls from 1.02 at the belly to 0.6 at the front edge, slowly at first and then faster;
        // towards the sides it sinks by up to 0.095 more.
        float height = 1.02f - 0.42f * along * along - 0.1f * MathF.Abs(sine);
        return new Vector3(sine * reach, height, -cosine * reach + 0.1f);
    }
}
