/*
 * Models three round signs on sticks, kept in static fields and shared by whoever shows them. Sign
 * lays down the stick, a cream disc and a smaller coloured disc. It then runs the given face
 * inside a shifted frame, so a face is drawn around its own origin and needn't know how thick the
 * sign is.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Round signs with a face, which say what the judge thinks.</summary>
internal static class JudgeSigns
{
    public static readonly Model Waiting = Sign("Waiting judge", Bright.Sky, make =>
    {
        Eyes(make, 0.07f);
        // The middle point lies 0.04 below the ends, which bends the line into a faint smile.
        make.Tube([new(-0.14f, -0.12f, 0), new(0, -0.16f, 0), new(0.14f, -0.12f, 0)], 0.035f, Bright.Ink);
    });

    public static readonly Model Delighted = Sign("Delighted judge", Bright.Sun, make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Cutout(Outlines.Star(0.13f), 0.04f, new Vector3(side * 0.18f, 0.1f, 0), Bright.Cherry, round: 0.01f);
        }

        make.Cutout(Outlines.Pie(0.22f, 180, 360), 0.04f, new Vector3(0, -0.08f, 0), Bright.Ink, round: 0.01f);
    });

    public static readonly Model Startled = Sign("Startled judge", Bright.Pink, make =>
    {
        Eyes(make, 0.1f);
        make.Ball(new Vector3(0.09f, 0.12f, 0.03f), new Vector3(0, -0.18f, 0), Bright.Ink);
    });

    /// <summary>Around its origin.</summary>
    private static Model Sign(string name, Color color, Action<ModelBuilder> face) => new(name, make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Rod(new Vector3(0, -0.9f, 0.05f), default, 0.05f, AcademyRooms.Cream);
        make.Cutout(Outlines.Circle(0.5f, 28), 0.12f, default, AcademyRooms.Cream, round: 0.04f);
        make.Cutout(Outlines.Circle(0.43f, 28), 0.1f, new Vector3(0, 0, -0.04f), color, round: 0.03f);
        // Smaller Z is nearer to the viewer: stick 0.05, cream 0, colour -0.04, face -0.11. With
        // less shift the face would sink into the coloured disc.
        make.Within(new Vector3(0, 0, -0.11f), default, () => face(make));
    });

    private static void Eyes(ModelBuilder make, float size)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(size, size * 1.3f, 0.03f), new Vector3(side * 0.17f, 0.1f, 0), Bright.Ink);
        }
    }
}
