namespace Bravonauts.Content.Effects;

/// <summary>Shows the way of a swing or a dive for a moment.</summary>
public static class Ribbon
{
    public static SceneObject Make(float width, Color begins, Color ends)
    {
        var ribbon = new SceneObject("Ribbon");
        ribbon.Add<TrailRenderer>(trail =>
        {
            trail.SharedMaterial = EffectPictures.Ribbon;
            trail.lifetime = 0.35f;

            // Nobody who just stands there leaves a blot.
            trail.smallestStep = 0.4f;
            (trail.startWidth, trail.endWidth) = (width, width / 7);
            (trail.startColor, trail.endColor) = (begins.WithAlpha(0.8f), ends.WithAlpha(0));
        });
        return ribbon;
    }
}
