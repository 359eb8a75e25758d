using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>How fast a backdrop goes by.</summary>
[Authored]
public sealed class LoopingParallaxSettingsSo
{
    /// <summary>Follows the camera instead of going by itself.</summary>
    public bool useCameraVelocity;

    /// <summary>How much faster each row is than the one behind it.</summary>
    public float depth = 50;
    public float autoScrollSpeed = 50;
    public float cameraVelocityMultiplier = 1;
}

/// <summary>A row of tiles that goes round and round.</summary>
[Authored]
public sealed class ParallaxLayerVo
{
    /// <summary>A hair's breadth, so that no gap shows between two tiles.</summary>
    private const float Overlap = 0.01f;

    public string name = "Settings";

    /// <summary>How far it has gone, and how high it lies.</summary>
    public Vector2 positionOffset;

    /// <summary>A tile's width, before it is scaled.</summary>
    public float spacing = 1;
    public float scale = 1;
    public List<Transform> tiles = [];

    /// <summary>For whoever reads the list.</summary>
    public string GroupName => $"{name} ({tiles.Count})";

    public void Refresh() => Move(0);

    public void Move(float amount)
    {
        float step = (spacing - Overlap) * scale;
        float width = step * tiles.Count;
        if (width <= 0)
        {
            return;
        }

        positionOffset.X = Scalars.Repeat(positionOffset.X + amount, width);
        for (int i = 0; i < tiles.Count; i++)
        {
            tiles[i].LocalScale = new Vector3(scale);
            tiles[i].LocalPosition = new Vector3((step * i + positionOffset.X) % width - width / 2, positionOffset.Y, tiles[i].LocalPosition.Z);
        }
    }
}

/// <summary>Rows of scenery that go by, the near ones faster.</summary>
public sealed class LoopingParallaxBackground : Component
{
    private const float SpeedUnit = 10_000;

    public Camera? mainCamera;
    public LoopingParallaxSettingsSo settings = new();

    /// <summary>From the fastest to the slowest.</summary>
    public List<ParallaxLayerVo> layers = [];

    private Vector3 lastPosition;

    protected override void OnWake() => lastPosition = mainCamera?.Transform.Position ?? default;

    protected override void OnLateUpdate()
    {
        float speed = (settings.useCameraVelocity ? CameraVelocity() * settings.cameraVelocityMultiplier : settings.autoScrollSpeed) / SpeedUnit;
        for (int i = 0; i < layers.Count; i++)
        {
            layers[i].Move(speed + speed * settings.depth * (layers.Count - 1 - i));
        }
    }

    private float CameraVelocity()
    {
        Vector3 position = mainCamera!.Transform.Position;
        Vector3 velocity = (position - lastPosition) / Time.Delta;
        lastPosition = position;
        return velocity.X < 0 ? -velocity.Length() : velocity.Length();
    }
}
