using System.Numerics;

namespace Engine.Desktop;

/// <summary>A mesh renderer as it is drawn, kept from picture to picture and renewed only where something changed.</summary>
internal sealed class DrawnMesh(MeshBatches batches)
{
    private static readonly Material StandIn = new("None", Shaders.Plastic);

    private Mesh? mesh;
    private int meshVersion;
    private int place = -1;
    private int looks = -1;
    private int generation = -1;
    private bool isMirrored;

    /// <summary>Whose batches its parts belong to.</summary>
    public MeshBatches Batches => batches;

    public List<DrawnPart> Parts { get; } = [];

    /// <summary>By how much the object enlarges its mesh, at most.</summary>
    public float Stretch { get; private set; } = 1;

    public Bounds Bounds { get; private set; }

    public void Refresh(MeshRenderer renderer)
    {
        int newLooks = VersionOfLooks(renderer);
        int newPlace = renderer.Transform.Version;
        bool isNew = renderer.mesh != mesh || newLooks != looks || mesh?.Version != meshVersion || generation != batches.Generation;
        if (!isNew && newPlace == place)
        {
            return;
        }

        Matrix4x4 world = renderer.Transform.WorldMatrix;
        if (newPlace != place)
        {
            place = newPlace;
            bool mirrors = world.GetDeterminant() < 0;
            isNew |= mirrors != isMirrored;
            isMirrored = mirrors;
            Stretch = MathF.Sqrt(Math.Max(
                new Vector3(world.M11, world.M12, world.M13).LengthSquared(),
                Math.Max(new Vector3(world.M21, world.M22, world.M23).LengthSquared(), new Vector3(world.M31, world.M32, world.M33).LengthSquared())));
        }

        Bounds = renderer.Bounds;
        if (isNew)
        {
            (mesh, meshVersion, looks) = (renderer.mesh, renderer.mesh?.Version ?? 0, newLooks);
            generation = batches.Generation;
            Resolve(renderer);
        }

        foreach (ref DrawnPart part in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Parts))
        {
            part.Instance.RowX = new Vector4(world.M11, world.M21, world.M31, world.M41);
            part.Instance.RowY = new Vector4(world.M12, world.M22, world.M32, world.M42);
            part.Instance.RowZ = new Vector4(world.M13, world.M23, world.M33, world.M43);
        }
    }

    private static int VersionOfLooks(MeshRenderer renderer)
    {
        int version = renderer.Overrides.Version;
        foreach (Material material in renderer.MaterialSpan)
        {
            version = version * 31 + material.Values.Version + System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(material)
                + material.MainTextureOffset.GetHashCode();
        }

        return version;
    }

    private void Resolve(MeshRenderer renderer)
    {
        Parts.Clear();
        if (mesh == null || mesh.Triangles.Length == 0)
        {
            return;
        }

        ReadOnlySpan<Material> materials = renderer.MaterialSpan;
        int partCount = mesh.MaterialStarts.Length + 1;
        for (int i = 0; i < Math.Max(partCount, materials.Length); i++)
        {
            // More materials than parts: the further ones draw the last part once more.
            int part = Math.Min(i, partCount - 1);
            int first = part == 0 ? 0 : mesh.MaterialStarts[part - 1];
            int end = part == partCount - 1 ? mesh.Triangles.Length : mesh.MaterialStarts[part];
            Material material = materials.Length == 0 ? StandIn : materials[Math.Min(i, materials.Length - 1)];
            Add(renderer, material, part, first, end - first);
        }
    }

    private void Add(MeshRenderer renderer, Material material, int part, int first, int count)
    {
        var reader = new LookReader(material, renderer.Overrides);
        Vector4 color = reader.Color;
        bool isSeeThrough = material.Shader is Shaders.UnlitTransparent or Shaders.Dissolve || color.W < 0.999f;
        int queue = material.RenderQueue != Material.QueueOfShader ? material.RenderQueue
            : isSeeThrough ? Material.TransparentQueue : Material.SolidQueue;
        bool isLit = material.Shader is not (Shaders.Unlit or Shaders.UnlitTransparent or Shaders.Sprite);
        var look = new MeshLook(
            mesh!,
            part,
            first,
            count,
            isLit ? MeshShader.Plastic : MeshShader.Unlit,
            reader.Picture,
            isLit ? reader.Finish : default,
            queue,
            isMirrored,
            renderer.castsShadow && isLit && !isSeeThrough);
        Parts.Add(new DrawnPart
        {
            Batch = batches.Get(look),
            Instance = new MeshInstance { TextureShift = reader.PictureShift, Color = PackedColor.Of(color) },
        });
    }
}

/// <summary>A part of a mesh with one material.</summary>
internal struct DrawnPart
{
    public MeshBatch Batch;
    public MeshInstance Instance;
}
