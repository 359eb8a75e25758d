namespace Bravonauts.Places.Street;

/// <summary>A hose or cable between a stand and what one holds in the hand. One sees what flows through it.</summary>
internal sealed class HoseLine : Component
{
    private const int LinksInHalf = 20;
    private const float GulpsPerSecond = 1.6f;
    private const float GulpsAtOnce = 3;

    /// <summary>How much thicker a gulp makes it.</summary>
    private const float Bulge = 0.7f;

    /// <summary>Where it leaves the stand, along the z axis.</summary>
    [Required] public Transform? startTransformRef;

    /// <summary>Where it goes into the tool, along the z axis.</summary>
    [Required] public Transform? endTransformRef;
    public float hoseLength = 3;
    public float width = 0.12f;
    public Color color = Color.White;

    /// <summary>Of what flows through it.</summary>
    public Color flowColor = Color.White;
    public bool isFlowing;

    /// <summary>Draws the links. It must stand at the world's origin.</summary>
    [Required] public SwarmRenderer? links;

    private readonly quillory.Bezier bezier1 = new();
    private readonly quillory.Bezier bezier2 = new();

    public void SetChargingActive(bool b) => isFlowing = b;

    /// <summary>The middle of the hose, and where it leads there.</summary>
    public void EvaluateMidRay(out Ray ray)
    {
        Vector3 start = startTransformRef!.Position + startTransformRef.Forward * hoseLength * 0.5f;
        Vector3 end = endTransformRef!.Position - endTransformRef.Forward * hoseLength * 0.33f;
        ray = new Ray((start + end) / 2, end - start);
    }

    protected override void OnStart()
    {
        links!.copies = new SwarmCopy[2 * LinksInHalf];
        Lay();

        // Whoever has its end may swing from a finger, and does so only now.
        Stage.On(FramePhase.Particles, Lay).AddTo(this);
    }

    private void Lay()
    {
        (Vector3 start, Vector3 end) = (startTransformRef!.Position, endTransformRef!.Position);
        (Vector3 out1, Vector3 in1) = (startTransformRef.Forward, endTransformRef.Forward);
        EvaluateMidRay(out Ray middle);
        float span = ((end - start) with { Y = 0 }).Length();
        Vector3 top = middle.Origin + span * 0.15f * Vector3.UnitY;
        bezier1.SetPoints(start, start + out1 * hoseLength * 0.15f, top - middle.Direction * (0.1f * span + 0.25f * hoseLength), top, LinksInHalf);
        bezier2.SetPoints(top, top + middle.Direction * (0.1f * span + 0.15f * hoseLength), end - in1 * (0.15f * hoseLength + 0.5f),
            end - in1 * 0.5f, LinksInHalf);
        bezier2.Points[^1] = end;
        links!.area = new Bounds(start, start);
        Link(bezier1.Points, 0);
        Link(bezier2.Points, LinksInHalf);
    }

    private void Link(Vector3[] points, int first)
    {
        for (int i = 0; i < LinksInHalf; i++)
        {
            Vector3 way = points[i + 1] - points[i];
            float gulp = isFlowing ? GulpAt(first + i) : 0;
            float thickness = width * (1 + Bulge * gulp);
            links!.area = links.area.Including(points[i + 1] - new Vector3(width)).Including(points[i + 1] + new Vector3(width));
            links.copies[first + i] = new SwarmCopy
            {
                Position = (points[i] + points[i + 1]) / 2,
                Rotation = Rotations.FromTo(Vector3.UnitY, way.Normalized()),
                Size = new Vector3(thickness, way.Length() + width * 0.4f, thickness),
                Color = Color.Lerp(color, flowColor, gulp),
            };
        }
    }

    private static float GulpAt(int link)
    {
        float place = quillory.Utils.Mod(GulpsAtOnce * link / (2 * LinksInHalf) - GulpsPerSecond * Time.Now, 1);
        return MathF.Max(0, 1 - 3 * MathF.Abs(place - 0.5f));
    }
}
