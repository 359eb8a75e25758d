namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Puts masks on people's heads: each its own, and none twice.</summary>
public sealed class MaskController : Component
{
    /// <summary>Everybody gets one as soon as the scene starts.</summary>
    public bool onStart = true;

    /// <summary>Templates.</summary>
    public List<SceneObject> maskPrefabs = [];
    public List<HeadMapping> heads = [];

    private readonly List<SceneObject> chosenMasks = [];

    /// <summary>With all masks of the pack for all of them. Hair would look out below, so it goes.</summary>
    internal static MaskController AddTo(Scene scene, IEnumerable<MonoActor> people, bool onStart = true)
    {
        List<SceneObject> masks = [.. Masks.All.Select(static mask => mask.Make())];
        return scene.Create("Masks").Add<MaskController>(it => (it.onStart, it.maskPrefabs, it.heads) = (onStart, masks,
        [
            .. people.Select(person => new HeadMapping
            {
                headReference = HeadOf(person),
                masks = masks,
                newWigModel = new Mesh("Under a mask"),
                wigRenderer = HeadOf(person).SceneObject.Find("Hair")?.Get<MeshRenderer>(),
            }),
        ]));
    }

    internal static Transform HeadOf(MonoActor person) => person.SceneObject.Find(Skeleton.Head)!.Transform;

    public void ApplyMasks()
    {
        foreach (HeadMapping head in heads)
        {
            List<SceneObject> free = head.masks.FindAll(mask => maskPrefabs.Contains(mask) && !chosenMasks.Contains(mask));
            if (free.Count > 0)
            {
                SceneObject mask = Rng.Pick(free);
                chosenMasks.Add(mask);
                PutOn(head, mask);
            }
        }
    }

    public void SetMaskToHead(Transform head, SceneObject maskPrefab)
    {
        if (heads.Find(known => known.headReference == head) is { } mapping)
        {
            PutOn(mapping, maskPrefab);
        }
    }

    public static void SwapWig(MeshRenderer wig, Mesh newMesh) => wig.mesh = newMesh;

    protected override void OnStart()
    {
        if (onStart)
        {
            ApplyMasks();
        }
    }

    private static void PutOn(HeadMapping head, SceneObject maskPrefab)
    {
        if (head.newWigModel != null && head.wigRenderer.Exists())
        {
            SwapWig(head.wigRenderer!, head.newWigModel);
        }

        maskPrefab.Spawn(head.headReference);
    }
}

/// <summary>A head that can wear masks.</summary>
[Authored]
public sealed class HeadMapping
{
    [Required] public Transform? headReference;

    /// <summary>Those that fit.</summary>
    public List<SceneObject> masks = [];

    /// <summary>What is left of the hair below a mask. Without it the hair stays as it is.</summary>
    public Mesh? newWigModel;
    public MeshRenderer? wigRenderer;
}
