using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Fireworks all round the middle of the picture. The nearer they are, the more they shake the camera.</summary>
internal static class Fireworks
{
    private const int ParticleCount = 100;
    private const float SecondsBetween = 0.33f;

    /// <summary>One after the other, in a beat that isn't quite steady.</summary>
    public static IEnumerator Show(int count, Camera camera)
    {
        float last = 0;
        for (int i = 0; i < count; i++)
        {
            float next = (i + Rng.Range(0f, 1f)) * SecondsBetween;
            yield return Wait.Seconds(next - last);
            last = next;
            Vector2 way = Rng.OnSphere().XY().Normalized() * Rng.Range(0.2f, 0.45f);
            Vector3 place = camera.ViewportToWorld(new Vector3(new Vector2(0.5f) + way, -camera.Transform.Position.Z));
            ShowAt(place with { Z = Rng.Range(-5f, 5f) }, camera.Transform.Position);
        }
    }

    public static void ShowAt(Vector3 place, Vector3 viewer)
    {
        VisualEffects.Instance?.DoFireworks(place, ParticleCount, 1);
        VisualEffects.Instance?.ShakeCamera(Math.Clamp(Utils.RemapValue(Vector3.Distance(place, viewer), 5, 25, 0.2f, 0), 0, 0.2f), 1);
    }
}
