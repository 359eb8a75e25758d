using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A slot of the robot, and what fits into it.</summary>
[Authored]
public sealed class PrefabTraitMapper
{
    public string partId = "";

    /// <summary>The first one is shown at the start.</summary>
    public List<BotBuildingPart> prefabs = [];

    /// <summary>The slot on which this one stands. One that doesn't exist stands for the ground.</summary>
    public string attachToPartId = "";
}

/// <summary>Stacks a robot out of parts. A touch on one puts the next of its kind in its place.</summary>
public sealed class BotBuilder : Component, IStory
{
    public const string Body = "body";
    public const string Top = "top";
    public const string Bottom = "bottom";

    /// <summary>From the bottom up.</summary>
    [Required] public List<PrefabTraitMapper> prefabMappers = [];
    [Required] public Transform? groundRoot;
    [Required] public Transform? botParent;

    private readonly Dictionary<string, List<BotBuildingPart>> parts = [];
    private readonly Dictionary<string, BotBuildingPart> currentParts = [];

    /// <summary>Tells the slot and its new part, also for the first ones.</summary>
    public Subject<(string PartId, BotBuildingPart Part)> OnPartChanged { get; } = new();

    /// <summary>Whoever has built one of his own may like it as it is.</summary>
    object? IStory.Progress => currentParts.Values.All(static part => part.Id == 0) ? "As it was found" : null;

    IEnumerable<object?>? IStory.Toys => currentParts.Values;

    public BotBuildingPart? GetCurrentPart(string partId) => currentParts.GetValueOrDefault(partId);

    public void CycleThroughPart(string partId)
    {
        BotBuildingPart current = currentParts[partId];
        BotBuildingPart next = parts[partId][(current.Id + 1) % parts[partId].Count];
        next.SceneObject.SetActive(true);

        // Whoever sits in the old part has to move before it is hidden.
        OnPartChanged.OnNext((partId, next));
        if (next != current)
        {
            current.SceneObject.SetActive(false);
        }

        currentParts[partId] = next;

        // From the bottom up, but for slots for which nothing was made.
        foreach (PrefabTraitMapper slot in prefabMappers.Where(slot => currentParts.ContainsKey(slot.partId)))
        {
            Attach(slot);
        }
    }

    protected override void OnStart()
    {
        foreach (PrefabTraitMapper slot in prefabMappers)
        {
            parts.Add(slot.partId, []);
            for (int i = 0; i < slot.prefabs.Count; i++)
            {
                CreatePart(slot, i, startActive: i == 0);
            }
        }
    }

    private void CreatePart(PrefabTraitMapper slot, int index, bool startActive)
    {
        BotBuildingPart part = slot.prefabs[index].Spawn(botParent);
        part.Id = index;
        parts[slot.partId].Add(part);
        part.SceneObject.SetActive(startActive);
        if (startActive)
        {
            currentParts.Add(slot.partId, part);
            Attach(slot);
            OnPartChanged.OnNext((slot.partId, part));
        }

        part.inputComponent!.OnPointerDown.Subscribe(_ => CycleThroughPart(slot.partId)).AddTo(part);
    }

    private void Attach(PrefabTraitMapper slot)
    {
        Transform below = currentParts.TryGetValue(slot.attachToPartId, out BotBuildingPart? carrier) ? carrier.GetAttachPoint(Top)! : groundRoot!;
        currentParts[slot.partId].AttachTo(Bottom, below);
    }
}
