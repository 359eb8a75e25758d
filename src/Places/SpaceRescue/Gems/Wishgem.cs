using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A brick that shines in two colours. Ten of them are a wish.</summary>
internal sealed class Wishgem : Component
{
    private const float GlowInterval = 1.2f;

    private static readonly ShaderProperty Tint = "_Color";

    /// <summary>None for one that is only shown.</summary>
    public DragAndConnectAgent? connectivityAgent;

    /// <summary>Facets that glide over it as one looks at it from another side.</summary>
    public List<Transform> angleChangeTransforms = [];
    public List<Renderer> color1Renders = [];
    public List<Renderer> color2Renders = [];

    /// <summary>Its milky body.</summary>
    [Required] public Renderer? brickSurfaceRenderer;

    /// <summary>They swell one after the other.</summary>
    public List<Transform> glowAnimTransforms = [];

    /// <summary>Over times from 0 to 1.</summary>
    public Curve glowCurve = Curve.Through((0, 0.2f), (0.3f, 1), (0.7f, 0.7f), (1, 0.2f));
    [Required] public Transform? backLightTransform;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private float time;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent!;

    public Transform BackLightTransform => backLightTransform!;

    public ColorCombo ColorCombo { get; private set; } = new(Color.White, Color.White);

    /// <summary>Nobody has it: it can be seen, and is neither at a finger nor in a hand.</summary>
    public bool LiesFree => SceneObject.ActiveInHierarchy && connectivityAgent is { IsDragged: false } && !ConnectivityAgent.AttachedPeg.Exists();

    public void SetColorCombo(ColorCombo newColorCombo)
    {
        ColorCombo = newColorCombo;
        color1Renders.ForEach(part => part.Overrides.SetColor(Tint, newColorCombo.First));
        color2Renders.ForEach(part => part.Overrides.SetColor(Tint, newColorCombo.Second));
        brickSurfaceRenderer!.Overrides.SetColor(Tint, newColorCombo.Pale.WithAlpha(0.5f));
    }

    /// <summary>Is seen where the other one is, and moves to its own place from there.</summary>
    public void TakePlaceOf(Wishgem other, float seconds)
    {
        (Vector3 place, Quaternion turn, Vector3 size) = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        (Transform body, Transform seen) = (brickSurfaceRenderer!.Transform, other.brickSurfaceRenderer!.Transform);
        Transform.LocalScale *= seen.WorldScale / body.WorldScale;
        Transform.Rotation = seen.Rotation * Quaternion.Inverse(body.Rotation) * Transform.Rotation;
        Transform.Position += seen.Position - body.Position;
        Transform.MoveLocalTo(place, seconds);
        Transform.RotateLocalTo(turn, seconds);
        Transform.ScaleTo(size, seconds);
    }

    protected override void OnLateUpdate()
    {
        Vector3 toCamera = (mainCam.Transform.Position - Transform.Position) with { Y = 0 };
        float aside = Vectors.SignedAngle(mainCam.Transform.Forward with { Y = 0 }, toCamera, Vector3.UnitY);
        for (int i = 0; i < angleChangeTransforms.Count; i++)
        {
            angleChangeTransforms[i].LocalEulerAngles = new Vector3(0, 0, -3 * aside + (i % 2 == 0 ? -30 : 30));
        }

        time = (time + Time.Delta) % GlowInterval;
        for (int i = 0; i < glowAnimTransforms.Count; i++)
        {
            float phase = (time / GlowInterval + (float)i / glowAnimTransforms.Count) % 1;
            glowAnimTransforms[i].LocalScale = new Vector3(glowCurve.Evaluate(phase));
        }
    }
}
