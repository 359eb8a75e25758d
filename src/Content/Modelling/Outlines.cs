using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Flat outlines for cut-outs, around their middle.</summary>
public static class Outlines
{
    public static Vector2[] Rectangle(float width, float height) =>
        [new(-width / 2, -height / 2), new(width / 2, -height / 2), new(width / 2, height / 2), new(-width / 2, height / 2)];

    /// <param name="corners">So many that nobody sees them, if left out.</param>
    public static Vector2[] Circle(float radius, int corners = 0) =>
        Ellipse(radius, radius, corners > 0 ? corners : (int)Math.Clamp(40 * MathF.Sqrt(radius), 24, 72));

    public static Vector2[] Ellipse(float width, float height, int corners = 24) =>
        Around(corners, angle => new Vector2(MathF.Cos(angle) * width, MathF.Sin(angle) * height));

    public static Vector2[] Star(float radius, int points = 5, float inner = 0.5f) => Around(points * 2, angle =>
        new Vector2(MathF.Cos(angle + MathF.PI / 2), MathF.Sin(angle + MathF.PI / 2))
            * (radius * (MathF.Round(angle / MathF.PI * points) % 2 == 0 ? 1 : inner)));

    /// <summary>Its tip is one blunt corner: a sharper one would grow a thorn when edges are rounded.</summary>
    public static Vector2[] Heart(float size)
    {
        const int steps = 36;
        const int nearTip = 2;
        List<Vector2> outline = [new(0, -13.6f)];
        for (int i = nearTip; i < steps - nearTip; i++)
        {
            float angle = MathF.Tau * (i + 0.5f) / steps + MathF.PI;
            float sine = MathF.Sin(angle);
            outline.Add(new Vector2(sine * sine * sine * 16,
                13 * MathF.Cos(angle) - 5 * MathF.Cos(2 * angle) - 2 * MathF.Cos(3 * angle) - MathF.Cos(4 * angle) + 2));
        }

        return [.. outline.Select(point => point * (size / 32))];
    }

    /// <summary>Upright sides below half a circle: windows, doors, gravestones.</summary>
    public static Vector2[] Arched(float width, float height)
    {
        float radius = width / 2;
        float shoulder = height / 2 - radius;
        List<Vector2> outline = [new(-radius, -height / 2), new(radius, -height / 2)];
        for (int i = 0; i <= 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * i / 12);
            outline.Add(new Vector2(cosine * radius, shoulder + sine * radius));
        }

        return [.. outline];
    }

    /// <summary>A wall with an arched way through it, down to the ground.</summary>
    public static Vector2[] Gateway(float width, float height, float wayWidth, float wayHeight)
    {
        float radius = wayWidth / 2;
        float foot = -height / 2;
        List<Vector2> outline = [new(width / 2, foot), new(width / 2, height / 2), new(-width / 2, height / 2),
            new(-width / 2, foot), new(-radius, foot)];
        for (int i = 12; i >= 0; i--)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * i / 12);
            outline.Add(new Vector2(cosine * radius, foot + wayHeight - radius + sine * radius));
        }

        outline.Add(new Vector2(radius, foot));
        return [.. outline];
    }

    /// <summary>A round cake from above, of which a part may be gone. Angles in degrees, against the clock from the right.</summary>
    public static Vector2[] Pie(float radius, float from, float to)
    {
        List<Vector2> outline = [default];
        for (int i = 0; i <= 20; i++)
        {
            (float sine, float cosine) = MathF.SinCos(float.Lerp(from, to, i / 20f) * MathF.PI / 180);
            outline.Add(new Vector2(cosine, sine) * radius);
        }

        return [.. outline];
    }

    /// <summary>A part of a ring that ends in an arrowhead, against the clock. Angles in degrees, from the right.</summary>
    public static Vector2[] RoundArrow(float radius, float width, float from, float sweep)
    {
        const int steps = 8;
        const float head = 28;
        List<Vector2> outline = [];
        for (int i = 0; i <= steps; i++)
        {
            outline.Add(At(from + (sweep - head) * i / steps, radius + width / 2));
        }

        outline.AddRange([At(from + sweep - head, radius + width), At(from + sweep, radius), At(from + sweep - head, radius - width)]);
        for (int i = steps; i >= 0; i--)
        {
            outline.Add(At(from + (sweep - head) * i / steps, radius - width / 2));
        }

        return [.. outline];

        static Vector2 At(float degrees, float distance)
        {
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
            return new Vector2(cosine, sine) * distance;
        }
    }

    /// <summary>Points at equal angles.</summary>
    public static Vector2[] Around(int corners, Func<float, Vector2> place) =>
        [.. Enumerable.Range(0, corners).Select(i => place(MathF.Tau * i / corners))];
}
