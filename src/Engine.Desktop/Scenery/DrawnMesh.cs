/*
 * Turns a renderer's mesh and materials into parts, each an instance tied to a batch of things
 * that look the same. Refresh compares version numbers and references with those of its last run
 * and stops early if nothing changed. If the look changed, Resolve throws the parts away and has
 * Add build them anew through a LookReader; if only the place changed, the parts stay and just get
 * a new world matrix.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A renderer's mesh as it is drawn, kept from picture to picture and renewed only where something changed.</summary>
internal sealed class DrawnMesh(MeshBatches batches, Skin? skin)
{
    /// <summary>
    /// Drawn with when a renderer has no materials at all.
    /// </summary>
    private static readonly Material StandIn = new("None", Shaders.Plastic);

    private Mesh? mesh;
    private Material[] materials = [];
    private int meshVersion;
    /// <summary>
    /// Versions that count from zero up differ from this, so the first Refresh does the full work.
    /// </summary>
    private int place = -1;
    private int looks = -1;
    private float shownSize = 1;
    private bool castsShadow;
    private bool isMirrored;

    /// <summary>Whose batches its parts belong to.</summary>
    public MeshBatches Batches => batches;

    public List<DrawnPart> Parts { get; } = [];

    /// <summary>By how much the object enlarges its mesh, at most.</summary>
    public float Stretch { get; private set; } = 1;

    public Bounds Bounds { get; private set; }

    /// <summary>
    /// Judged by the first part alone; without parts it is false.
    /// </summary>
    public bool IsDissolving => Parts.Count > 0 && Parts[0].Batch.Look.Traits.HasFlag(MeshTraits.Dissolving);

    public void Refresh(Renderer renderer, Mesh? newMesh)
    {
        int newPlace = renderer.Transform.Version;
        int newLooks = renderer.Overrides.Version;
        foreach (Material material in renderer.MaterialArray)
        {
            // One sum stands for the overrides and all materials: versions 3, 2 and 4 give 9. An
            // exchanged array is noticed separately, by its reference.
            newLooks += material.Values.Version;
        }

        bool looksOld = newLooks != looks || renderer.MaterialArray != materials || newMesh != mesh
            || (mesh != null && mesh.Version != meshVersion) || renderer.castsShadow != castsShadow;
        // A skinned mesh never leaves here, even if its object stands still.
        if (newPlace == place && !looksOld && skin == null && renderer.ShownSize == shownSize)
        {
            // Particles fly on, and swarms spread, while their object stands still.
            Bounds = renderer is MeshRenderer ? Bounds : renderer.Bounds;
            return;
        }

        // Bones bring a mesh into the world by themselves.
        Matrix4x4 world = skin == null ? renderer.Shown(renderer.Transform.WorldMatrix) : Matrix4x4.Identity;
        // An odd number of mirrored axes turns the triangles' winding round: a scale of (-1, 1, 1)
        // gives -1, while (-1, -1, 1) gives 1. This is part of the look, so a flip needs other
        // batches. Skinned meshes have the identity here and never count as mirrored.
        bool mirrors = world.GetDeterminant() < 0;
        if (looksOld || mirrors != isMirrored)
        {
            // These fields must be set before Resolve runs, as it and Add read them instead of
            // taking them as arguments.
            mesh = newMesh;
            meshVersion = newMesh?.Version ?? 0;
            looks = newLooks;
            materials = renderer.MaterialArray;
            (isMirrored, castsShadow) = (mirrors, renderer.castsShadow);
            Resolve(renderer.Overrides);
        }

        (place, shownSize) = (newPlace, renderer.ShownSize);
        Bounds = renderer.Bounds;
        // The rows are where the mesh's three axes end up, so the longest one is the greatest
        // enlargement: a scale of (1, 2, 3) gives 3. Comparing squares leaves a single root to
        // take.
        Stretch = MathF.Sqrt(Math.Max(
            new Vector3(world.M11, world.M12, world.M13).LengthSquared(),
            Math.Max(new Vector3(world.M21, world.M22, world.M23).LengthSquared(), new Vector3(world.M31, world.M32, world.M33).LengthSquared())));
        // Parts are structs, so they are changed in place by reference; the list must not grow or
        // shrink during this loop.
        foreach (ref DrawnPart part in CollectionsMarshal.AsSpan(Parts))
        {
            part.Instance.Place(world);
        }
    }

    private void Resolve(MaterialValues overrides)
    {
        Parts.Clear();
        if (mesh == null || mesh.Triangles.Length == 0)
        {
            return;
        }

        int partCount = mesh.MaterialStarts.Length + 1;
        // Missing materials are made up for by the last one. Two parts with three materials draw
        // parts 0, 1, 1; three parts with one material all use that one.
        for (int i = 0; i < Math.Max(partCount, materials.Length); i++)
        {
            // More materials than parts: the further ones draw the last part once more.
            int part = Math.Min(i, partCount - 1);
            Material material = materials.Length == 0 ? StandIn : materials[Math.Min(i, materials.Length - 1)];
            Add(mesh, part, new LookReader(material, overrides));
        }
    }

    private void Add(Mesh drawn, int part, in LookReader reader)
    {
        // MaterialStarts leaves out the first part, which starts at 0. Starts of 6 and 18 in 30
        // indices give 0 to 6, 6 to 18 and 18 to 30.
        int first = part == 0 ? 0 : drawn.MaterialStarts[part - 1];
        int end = part < drawn.MaterialStarts.Length ? drawn.MaterialStarts[part] : drawn.Triangles.Length;
        MeshTraits traits = reader.Traits;
        bool isSky = traits.HasFlag(MeshTraits.Sky);
        bool isLit = !isSky && !traits.HasFlag(MeshTraits.Unlit);
        Texture? picture = reader.Picture;
        Vector4 shift = reader.PictureShift;
        if (picture is TextureSheet sheet && drawn.TextureCoordinates.Length > 0)
        {
            // The first corner of the part picks the piece of the sheet for the whole part, and
            // the shift may be adjusted to it.
            picture = sheet.PartAt(drawn.TextureCoordinates[drawn.Triangles[first]], ref shift);
        }

        var look = new MeshLook(
            drawn,
            part,
            first,
            end - first,
            skin == null ? traits : traits | MeshTraits.Skinned,
            picture,
            reader.Bumps,
            reader.BakedShadow,
            isLit ? reader.Finish : default,
            reader.Queue,
            isMirrored,
            castsShadow && isLit && !reader.IsSeeThrough,
            skin);
        // What may differ between copies in one batch goes into the instance, not the look. A sky
        // has no use for a shift, so that field carries its top colour, while Color holds the
        // bottom one.
        Parts.Add(new DrawnPart
        {
            Batch = batches.Get(look),
            Instance = new MeshInstance
            {
                TextureShift = isSky ? reader.SkyTop : shift,
                Color = PackedColor.Of(reader.Color),
                Cutoff = reader.Cutoff,
            },
        });
    }
}

/// <summary>A part of a mesh with one material.</summary>
internal struct DrawnPart
{
    public MeshBatch Batch;
    public MeshInstance Instance;
}
