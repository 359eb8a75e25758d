using System.Numerics;

namespace quillory;

/// <summary>The wind in the middle of a vortex: a skinned mesh whose picture runs along it and flickers. Its foot lags behind.</summary>
[Authored]
public sealed class VortexSpiral
{
    private const float FlickersPerSecond = 10 / MathF.Tau;
    private const float AboveFeet = 0.5f;

    /// <summary>From the foot to the top.</summary>
    public Transform[] jointTransforms = [];
    public Renderer? spiralRenderer;
    public float positionSmoothing = 0.1f;

    /// <summary>At the top.</summary>
    public float minDiameter = 1;
    public float diameterSmoothing = 0.2f;

    /// <summary>How often the picture runs through in a second.</summary>
    public float spiralSpeed = 0.5f;

    private Vector3 posVelocity;
    private float smoothDiameter;
    private float diameterChangeVelocity;
    private float progress;
    private float flicker;
    private bool isFading;

    /// <summary>Of the foot.</summary>
    internal Vector3 Velocity => posVelocity;

    internal Transform Foot => jointTransforms[0];

    internal void Prepare()
    {
        smoothDiameter = minDiameter;
        Show(false);
    }

    internal void Show(bool show) => spiralRenderer!.SceneObject.SetActive(show);

    internal void Turn(Transform foot, Vector3 center)
    {
        foot.Position = SmoothDamp.Vector(foot.Position, center with { Y = 0 }, ref posVelocity, positionSmoothing);
        float top = center.Y + AboveFeet;
        smoothDiameter = SmoothDamp.Float(smoothDiameter, top * 0.75f + minDiameter, ref diameterChangeVelocity, diameterSmoothing);
        Vector3 from = foot.Position;
        for (int i = 0; i < jointTransforms.Length; i++)
        {
            float share = (float)i / (jointTransforms.Length - 1);
            jointTransforms[i].Position = Vector3.Lerp(from, center, Easing.Cubic.Out(share)) with { Y = float.Lerp(from.Y, top, share) };
            jointTransforms[i].LocalScale = new Vector3(float.Lerp(smoothDiameter, minDiameter, Easing.Quadratic.Out(share)));
        }

        Flicker();
    }

    private void Flicker()
    {
        progress = (progress + Time.Delta * spiralSpeed) % 1;
        float alpha = (MathF.Sin(Time.Now * MathF.Tau * FlickersPerSecond) + 1) / 2;
        bool fades = alpha < flicker;
        if (isFading && !fades)
        {
            // It comes back as another one.
            progress = Rng.Range(0, 0.75f);
        }

        (flicker, isFading) = (alpha, fades);
        Material look = spiralRenderer!.Material;
        look.MainTextureOffset = new Vector2(float.Lerp(1, -look.MainTextureScale.X, progress), 0);
        look.Color = look.Color.WithAlpha(alpha);
    }
}
