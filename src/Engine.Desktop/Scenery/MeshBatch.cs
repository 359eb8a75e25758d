namespace Engine.Desktop;

/// <summary>Copies of one mesh that look alike but for place and colour. Those in the same form go to the graphics card in one call.</summary>
internal sealed class MeshBatch(MeshLook look, GpuMesh gpu)
{
    /// <summary>The full mesh and its coarser forms.</summary>
    public const int Forms = 1 + MeshThinner.MostLevels;

    private const float LargestSmall = 2.5f;

    private readonly InstanceList[] forms = new InstanceList[Forms];

    public MeshLook Look => look;

    public GpuMesh Gpu => gpu;

    public bool IsSeeThrough => look.Queue >= Material.TransparentQueue;

    public int Count { get; private set; }

    /// <summary>The picture in which it last had something to draw.</summary>
    public long LastUsed { get; set; }

    /// <summary>How far from the viewer the nearest copy ends.</summary>
    public float FarEdge { get; set; }

    /// <summary>The box around all copies.</summary>
    public Bounds Box { get; private set; }

    /// <summary>No copy is larger than a chair.</summary>
    public bool IsSmall { get; private set; }

    /// <summary>As <see cref="LampPicker.Reaching"/> tells.</summary>
    public uint Lamps { get; set; }

    /// <summary>How wide a dot of the picture is where the nearest copy stands, in the mesh's own units.</summary>
    public float SmallestDot { get; set; }

    /// <summary>From the full mesh to the coarsest. The buffer holds them one after the other.</summary>
    public ReadOnlySpan<InstanceList> Lists => forms;

    /// <summary>Where its copies begin in the buffer.</summary>
    public int First { get; set; }

    public static bool IsSmallBox(in Bounds box) => box.Size.LengthSquared() < LargestSmall * LargestSmall;

    public void Clear()
    {
        Count = 0;
        for (int i = 0; i < Forms; i++)
        {
            forms[i].Clear();
        }
    }

    /// <returns>Its number among the batch's copies of this form.</returns>
    public int Add(in MeshInstance instance, int form, in Bounds box)
    {
        Box = Count == 0 ? box : Box.Including(box);
        IsSmall = (Count == 0 || IsSmall) && IsSmallBox(box);
        Count++;
        return forms[form].Add(instance);
    }

    /// <summary>Copies of one mesh in one form.</summary>
    internal struct InstanceList
    {
        private MeshInstance[]? instances;

        public int Count { get; private set; }

        public readonly ReadOnlySpan<MeshInstance> All => instances.AsSpan(0, Count);

        public void Clear() => Count = 0;

        public int Add(in MeshInstance instance)
        {
            if (instances == null || Count == instances.Length)
            {
                Array.Resize(ref instances, Math.Max(4, Count * 2));
            }

            instances[Count] = instance;
            return Count++;
        }
    }
}
