/*
 * Lays a four-cornered mesh over a camera's view by sending a ray through each corner of the
 * viewport and taking where it meets a plane. The mesh is handed to the renderer on start, and its
 * corners are computed again each late frame while drawing is on.
 */
using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Keeps the mesh beside it stretched over the whole view of a camera, at the depth of one point.</summary>
public sealed class DrawPlaneOverScreen : Component
{
    /// <summary>
    /// Viewport corners, also used as texture coordinates. The triangles and the positions rely on
    /// this order.
    /// </summary>
    private static readonly Vector2[] Corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    [Required] public Camera? cameraToDrawOver;

    /// <summary>A point that the plane goes through.</summary>
    public Vector3 planeOffset;
    public bool shouldDrawPlane = true;

    private readonly Mesh mesh = new("ScreenPlane")
    {
        IsDynamic = true,
        Positions = new Vector3[4],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        TextureCoordinates = [.. Corners],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    private MeshRenderer renderer = null!;

    /// <summary>
    /// The flag stops the computing, the renderer the drawing. OnWake must have run, as it sets the
    /// renderer.
    /// </summary>
    public void EnablePlane(bool toggle)
    {
        shouldDrawPlane = toggle;
        renderer.Enabled = toggle;
    }

    protected override void OnWake() => renderer = Get<MeshRenderer>()!;

    protected override void OnStart() => renderer.mesh = mesh;

    protected override void OnLateUpdate()
    {
        if (!shouldDrawPlane)
        {
            return;
        }

        // The normal points back at the camera, so the plane stays square to its view however it
        // turns.
        Plane canvasPlane = Planes.Through(planeOffset, -cameraToDrawOver!.Transform.Forward);
        for (int i = 0; i < Corners.Length; i++)
        {
            // The hit is in world space, but mesh positions are relative to this object.
            mesh.Positions[i] = Transform.ToLocalPoint(Utils.GetPlaneAndRayIntersectionPoint(canvasPlane, cameraToDrawOver.ViewportRay(Corners[i])));
        }

        mesh.MarkChanged();
    }
}
