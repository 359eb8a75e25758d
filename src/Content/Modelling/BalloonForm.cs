using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>
/// A ball with a window's soft light painted on it. Its rings run round that spot, closely where the light fades, so that no corner shows.
/// </summary>
internal static class BalloonForm
{
    private const int Sides = 28;

    /// <summary>In degrees from its middle: as far as the spot is white, and where it has faded.</summary>
    private const float White = 5;
    private const float Faded = 19;

    private static readonly float[] Rings = [White, 8, 11, 14, Faded, 32, 46, 60, 74, 88, 102, 116, 130, 144, 158, 170, 180];

    /// <summary>Up on the left, towards the child.</summary>
    private static readonly Vector3 Light = Vector3.Normalize(new Vector3(-0.46f, 0.52f, -0.72f));

    public static Mesh Build(Color color)
    {
        Quaternion turn = Rotations.FromTo(Vector3.UnitY, Light);
        var ball = new MeshBuilder();
        ball.AddCorner(Light, Light, color: Color.White);
        foreach (float ring in Rings)
        {
            float way = Math.Clamp((ring - White) / (Faded - White), 0, 1);
            var painted = Color.Lerp(Color.White, color, way * way * (3 - 2 * way));
            (float aside, float up) = MathF.SinCos(float.DegreesToRadians(ring));
            int first = ball.CornerCount;
            for (int i = 0; i < Sides; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Sides);
                var place = Vector3.Transform(new Vector3(cosine * aside, up, sine * aside), turn);
                ball.AddCorner(place, place, color: painted);
            }

            for (int i = 0; i < Sides; i++)
            {
                int next = (i + 1) % Sides;
                if (first == 1)
                {
                    ball.AddTriangle(0, first + i, first + next);
                }
                else
                {
                    ball.AddQuad(first + i, first - Sides + i, first - Sides + next, first + next);
                }
            }
        }

        return ball.Build("Balloon");
    }
}
