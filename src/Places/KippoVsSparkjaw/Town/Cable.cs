namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Draws a line of two points as a cable that is long enough: it hangs through and lies on the ground.</summary>
internal sealed class Cable : LineForm
{
    private const int Steps = 20;
    private const float Slack = 0.9f;
    private const float OnGround = 0.07f;

    [Required] public Transform? from;
    [Required] public Transform? to;

    public override void Collect(LineRenderer line, List<StripPoint> strip)
    {
        (Vector3 start, Vector3 end) = (from!.Position, to!.Position);
        for (int i = 0; i <= Steps; i++)
        {
            float share = (float)i / Steps;
            Vector3 point = Vector3.Lerp(start, end, share);
            float sag = Slack * 4 * share * (1 - share);
            strip.Add(new StripPoint(point with { Y = MathF.Max(point.Y - sag, MathF.Min(OnGround, point.Y)) }, line.startWidth, line.startColor));
        }
    }
}
