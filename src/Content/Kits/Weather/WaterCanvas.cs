using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Makes water of soft dots: a camera of its own sees nothing but them, and where its picture is thick enough there is water.
/// So drops that are near each other flow together. Nothing of it runs while there is no water.
/// </summary>
public class WaterCanvas : Renderer
{
    public const string Layer = "Water2D";

    /// <summary>Where the dots are thinner, there is no water.</summary>
    private const float ThinnestWater = 0.3f;

    /// <summary>Where the dots are thicker, the water shines.</summary>
    private const float Crest = 0.5f;

    /// <summary>By how much the shine is shifted, as a share of the picture.</summary>
    private static readonly Vector2 ToLight = new(0.002f, -0.005f);

    [Required] public Camera? renderTextureCamera;
    public WaterSource[] waterSources = [];
    public int renderTextureRows = 512;

    /// <summary>The water lies in the plane through it that faces the child: what is nearer hides it.</summary>
    [Required] public Transform? worldPoint;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Of the part of the picture in which there is water; the rest would take time for nothing.</summary>
    private readonly Vector3[] corners = new Vector3[4];
    private Vector2 low;
    private Vector2 high;
    private RenderTexture renderTexture = null!;
    private bool isShown;

    public WaterCanvas() => castsShadow = false;

    public bool IsShown => isShown;

    public Vector2 TextureSize => renderTexture.Size;

    public override Bounds Bounds => new Bounds(corners[0], corners[0]).Including(corners[1]).Including(corners[2]).Including(corners[3]);

    /// <summary>Sets it up for this water, in the colour of water.</summary>
    /// <param name="place">As <see cref="worldPoint"/>.</param>
    public void Author(Scene scene, WaterSource water, Transform place)
    {
        (waterSources, worldPoint) = ([water], place);
        SharedMaterial = new Material("Water", Shaders.Sprite) { Color = new Color(0.34f, 0.7f, 0.96f, 1.55f) };
        renderTextureCamera = scene.Create("Water camera")
            .Add<Camera>(static camera =>
                (camera.clear, camera.backgroundColor, camera.depth) = (ClearMode.Color, Color.Black.WithAlpha(0), -1));
    }

    public override void Paint(Painting painting, Camera camera)
    {
        if (isShown)
        {
            painting.Use(new PaintLook(renderTexture, SharedMaterial, Cutoff: ThinnestWater));
            AddPicture(painting, Vector2.Zero, Color.White);

            // Light falls on it from the upper left.
            painting.Use(new PaintLook(renderTexture, Cutoff: Crest));
            AddPicture(painting, ToLight, Color.White.WithAlpha(0.6f));
        }
    }

    protected override void OnStart()
    {
        int layer = Layers.Named(Layer);
        mainCamera.layerMask &= ~(1 << layer);
        renderTexture = new RenderTexture("Water", renderTextureRows, renderTextureRows);
        (renderTextureCamera!.layerMask, renderTextureCamera.target) = (1 << layer, renderTexture);
        Show(false);
    }

    protected override void OnLateUpdate()
    {
        bool hasWater = false;
        foreach (WaterSource source in waterSources)
        {
            hasWater |= source.ActiveParticleCount > 0;
        }

        if (hasWater != isShown)
        {
            Show(hasWater);
        }

        if (isShown)
        {
            LookAsChildDoes();
            FindWater();
            PlaceCorners();
        }
    }

    private void AddPicture(Painting painting, Vector2 shift, Color color) => painting.AddQuad(
        new PaintCorner(corners[0], low + shift, color),
        new PaintCorner(corners[1], new Vector2(low.X, high.Y) + shift, color),
        new PaintCorner(corners[2], high + shift, color),
        new PaintCorner(corners[3], new Vector2(high.X, low.Y) + shift, color));

    private void Show(bool b) => (isShown, renderTextureCamera!.Enabled) = (b, b);

    /// <summary>The window may have changed its shape.</summary>
    private void LookAsChildDoes()
    {
        renderTextureCamera!.Transform.SetPositionAndRotation(mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        renderTextureCamera.fieldOfView = mainCamera.fieldOfView;
        int width = (int)MathF.Round(mainCamera.Aspect * renderTextureRows);
        if (width != renderTexture.Width)
        {
            renderTexture.Resize(width, renderTextureRows);
        }
    }

    private void FindWater()
    {
        (low, high) = (Vector2.One, Vector2.Zero);
        foreach (WaterSource source in waterSources)
        {
            for (int i = 0; i < 8; i++)
            {
                Vector2 corner = mainCamera.WorldToViewport(source.Bounds.Corner(i)).XY();
                (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
            }
        }

        (low, high) = (Vector2.Clamp(low, Vector2.Zero, Vector2.One), Vector2.Clamp(high, Vector2.Zero, Vector2.One));
    }

    private void PlaceCorners()
    {
        Plane canvasPlane = Planes.Through(worldPoint!.Position, -renderTextureCamera!.Transform.Forward);
        for (int i = 0; i < corners.Length; i++)
        {
            var viewport = new Vector2(i < 2 ? low.X : high.X, i is 1 or 2 ? high.Y : low.Y);
            corners[i] = quillory.prototyping.Utils.GetPlaneAndRayIntersectionPoint(canvasPlane, renderTextureCamera.ViewportRay(viewport));
        }
    }
}
