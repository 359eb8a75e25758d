using System.Numerics;

namespace Bravonauts.Content.Effects;

/// <summary>Draws a line of two points as electricity: it jumps to another way several times a second.</summary>
public sealed class Bolt : LineForm
{
    private const float CornersPerUnit = 2.4f;
    private const int FewestCorners = 3;
    private const int MostCorners = 24;

    public float jumpsPerSecond = 14;

    /// <summary>How far its corners are off the straight way.</summary>
    public float width = 0.2f;

    public override void Collect(LineRenderer line, List<StripPoint> strip)
    {
        Vector3 from = line.GetPoint(0);
        Vector3 way = line.GetPoint(1) - from;
        float length = way.Length();
        if (length < 0.01f)
        {
            return;
        }

        int corners = Math.Clamp((int)(length * CornersPerUnit), FewestCorners, MostCorners);
        int jump = (int)(Time.Now * jumpsPerSecond);
        Vector3 aside = new Vector3(-way.Y, way.X, 0) / length;
        for (int i = 0; i <= corners; i++)
        {
            float share = (float)i / corners;
            float off = i == 0 || i == corners ? 0 : width * Scatter(jump, i) * (i % 2 == 0 ? 1 : -1);
            strip.Add(new StripPoint(from + way * share + aside * off, line.startWidth, line.startColor));
        }
    }

    /// <summary>From 0.25 to 1, another for each corner and jump.</summary>
    private static float Scatter(int jump, int corner)
    {
        uint mixed = (uint)(jump * 73856093 ^ corner * 19349663);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
        return 0.25f + 0.75f * ((mixed >> 8) & 1023) / 1023f;
    }
}
