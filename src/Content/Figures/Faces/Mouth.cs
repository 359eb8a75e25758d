using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>A mouth around the origin; the face says how large it is and where.</summary>
public sealed class Mouth(Action<MouthPen> draw)
{
    /// <param name="bend">How far the corners are above the middle; below 0 it frowns.</param>
    /// <param name="lean">How far it is pulled up on the figure's left.</param>
    public static Mouth Line(float width, float bend, float lean = 0) => new(pen =>
    {
        pen.Line([new(-width, bend / 2 - lean), new(-width * 0.55f, -bend * 0.3f - lean * 0.6f), new(0, -bend / 2),
            new(width * 0.55f, -bend * 0.3f + lean * 0.6f), new(width, bend / 2 + lean)], 0.085f);
        pen.Corner(new Vector2(-width, bend / 2 - lean), bend);
        pen.Corner(new Vector2(width, bend / 2 + lean), bend);
    });

    /// <summary>An open mouth between two lips that hang from its corners by so much.</summary>
    /// <param name="upper">Below 0 the upper lip is an arch, as when one cries.</param>
    /// <param name="teeth">How far the upper teeth show.</param>
    /// <param name="tongue">How high the tongue lies.</param>
    public static Mouth Open(float width, float upper, float lower, float teeth = 0.09f, float tongue = 0.14f) => new(pen =>
    {
        float top = (upper + lower) / 2;
        Vector2[] outline = Lips(width, top, upper, lower);
        pen.Hollow(outline, () =>
        {
            pen.Oval(new Vector2(0, top - lower - 0.02f), new Vector2(width * 0.62f, tongue), pen.Tongue);
            if (teeth > 0)
            {
                pen.Fill([.. Lips(width * 0.94f, top + 0.03f, upper - 0.02f, upper + teeth)], Color.White);
                pen.Fang(new Vector2(width * 0.42f, top - upper - teeth * 0.6f));
            }
        });
    });

    public static Mouth Round(float width, float height, float tongue = 0.06f) => new(pen =>
        pen.Hollow(Faces.Lines.Oval(default, new Vector2(width, height)),
            () => pen.Oval(new Vector2(0, -height), new Vector2(width * 0.7f, tongue), pen.Tongue)));

    /// <summary>Both rows of teeth, pressed together.</summary>
    public static Mouth Gritted(float width, float height, float bend) => new(pen =>
    {
        Vector2[] outline = Faces.Lines.Blob(new(-width, bend), new(-width * 0.5f, height), new(0, height - bend * 0.4f),
            new(width * 0.5f, height), new(width, bend), new(width * 0.55f, -height), new(0, -height - bend * 0.4f),
            new(-width * 0.55f, -height));
        pen.Hollow(outline, () =>
        {
            pen.Oval(default, new Vector2(width, height * 1.6f), Color.White);
            pen.Thin([new(-width, bend * 0.6f), new(0, -bend * 0.4f), new(width, bend * 0.6f)]);
            for (int i = -2; i <= 2; i++)
            {
                pen.Thin([new(i * width * 0.36f, -height * 1.5f), new(i * width * 0.36f, height * 1.5f)]);
            }
        });
    });

    public static Mouth Wavy(float width) => new(pen =>
        pen.Line([new(-width, -0.03f), new(-width * 0.6f, 0.05f), new(-width * 0.2f, -0.04f), new(width * 0.2f, 0.05f),
            new(width * 0.6f, -0.04f), new(width, 0.04f)], 0.085f));

    /// <summary>Full cheeks and a small shut mouth with crumbs round it.</summary>
    public static Mouth Chewing(float shift) => new(pen =>
    {
        pen.Line([new(-0.18f + shift, 0.06f), new(-0.08f + shift, -0.025f), new(0.05f + shift, -0.02f), new(0.17f + shift, 0.09f)], 0.085f);
        pen.Oval(new Vector2(0.26f, -0.1f), new Vector2(0.026f), pen.Crumb);
        pen.Oval(new Vector2(-0.24f, -0.14f), new Vector2(0.022f), pen.Crumb);
        pen.Oval(new Vector2(0.18f, -0.2f), new Vector2(0.02f), pen.Crumb);
    });

    /// <summary>A smile with the tip of the tongue out.</summary>
    public static Mouth Cheeky { get; } = new(pen =>
    {
        pen.Fill(Faces.Lines.Blob(new(0.02f, -0.02f), new(0.2f, 0f), new(0.2f, -0.15f), new(0.12f, -0.22f), new(0.03f, -0.15f)), pen.Ink);
        pen.Fill(Faces.Lines.Blob(new(0.05f, -0.02f), new(0.17f, 0f), new(0.17f, -0.14f), new(0.12f, -0.185f), new(0.06f, -0.14f)), pen.Tongue);
        pen.Line([new(-0.26f, 0.08f), new(-0.1f, -0.03f), new(0.1f, -0.03f), new(0.28f, 0.11f)], 0.085f);
    });

    public void Draw(Ink ink, FaceStyle style) => draw(new MouthPen(ink, style));

    private static Vector2[] Lips(float width, float top, float upper, float lower)
    {
        const int bits = 16;
        var outline = new Vector2[bits * 2];
        for (int i = 0; i < bits; i++)
        {
            float there = 2f * i / bits - 1;
            outline[i] = new Vector2(there * width, top - upper * (1 - there * there));
            outline[bits + i] = new Vector2(-there * width, top - lower * MathF.Pow(1 - there * there, 0.62f));
        }

        return outline;
    }
}
