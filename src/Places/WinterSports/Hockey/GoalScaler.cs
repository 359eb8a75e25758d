namespace Bravonauts.Places.WinterSports;

/// <summary>The goal in several sizes, of which one is there. A cloud hides the change.</summary>
public sealed class GoalScaler : Component
{
    [Required] public ParticleSystem? transformationCloud;

    /// <summary>From the smallest to the largest.</summary>
    [Required] public List<GoalScale> scales = [];

    /// <summary>Through which the puck goes.</summary>
    [Required] public SceneObject? trigger;

    public int CurrentScale { get; private set; } = -1;

    public void SetScale(int index)
    {
        CurrentScale = index;
        transformationCloud!.Play();
        for (int i = 0; i < scales.Count; i++)
        {
            scales[i].view!.SetActive(i == index);
        }

        trigger!.Transform.LocalScale = scales[index].triggerSize;
    }

    public void ScaleDown() => SetScale(Math.Max(0, CurrentScale - 1));

    public void ScaleRandom() => SetScale(Rng.Range(0, scales.Count));

    protected override void OnStart() => SetScale(scales.Count - 1);
}

[Authored]
public sealed class GoalScale
{
    public SceneObject? view;
    public Vector3 triggerSize = Vector3.One;
}
