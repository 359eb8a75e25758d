namespace Engine.Desktop;

/// <summary>Copies of one mesh that look alike but for place and colour. Those in the same form go to the graphics card in one call.</summary>
internal sealed class MeshBatch(MeshLook look, GpuMesh gpu)
{
    private const int Forms = 5;

    private readonly InstanceList[] forms = new InstanceList[Forms];

    public MeshLook Look => look;

    public GpuMesh Gpu => gpu;

    public bool IsSeeThrough => look.Queue >= Material.TransparentQueue;

    public int Count { get; private set; }

    /// <summary>Pictures since it last had something to draw.</summary>
    public int Age { get; private set; }

    /// <summary>From the full mesh to the coarsest. The buffer holds them one after the other.</summary>
    public ReadOnlySpan<InstanceList> Lists => forms;

    public int First { get; private set; }

    public void Clear()
    {
        Age = Count > 0 ? 0 : Age + 1;
        Count = 0;
        for (int i = 0; i < Forms; i++)
        {
            forms[i].Clear();
        }
    }

    /// <returns>Its number among the batch's copies of this form.</returns>
    public int Add(in MeshInstance instance, int form)
    {
        Count++;
        return forms[form].Add(instance);
    }

    public int PlaceInBuffer(int first)
    {
        First = first;
        return first + Count;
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
