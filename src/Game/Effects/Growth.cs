using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Shows parts of one thing as if it grew out of its foot. Only to the eye: it has its size at once.</summary>
internal sealed class Growth
{
    private const float Seconds = 0.3f;
    private const float Smallest = 0.05f;

    private readonly Renderer[] parts;
    private readonly Vector3 foot;
    private readonly float sizeAtFirst;
    private float age = -Clock.FrameSeconds;

    /// <param name="sizeAtFirst">Of all that it will be.</param>
    public Growth(List<SeenPart> thing, float sizeAtFirst)
    {
        this.sizeAtFirst = MathF.Max(Smallest, sizeAtFirst);
        parts = [.. thing.Select(static part => part.Renderer)];
        Bounds room = thing.Select(static part => part.Room).Aggregate(static (all, part) => all.Including(part));
        foot = parts[0].Transform.ToLocalPoint(room.Center with { Y = room.Min.Y });
    }

    /// <summary>Grows a little more.</summary>
    public bool IsOver()
    {
        age += Time.Delta;
        bool isOver = age >= Seconds || parts[0].IsDestroyed;
        float size = isOver ? 1 : MathF.Max(sizeAtFirst, Ease.OutBack.At(age / Seconds));
        Vector3 from = isOver ? default : parts[0].Transform.ToWorldPoint(foot);
        foreach (Renderer part in parts)
        {
            part.ShowAt(size, from);
        }

        return isOver;
    }
}
