namespace Engine;

/// <summary>Something that clips move a step further every frame.</summary>
internal interface IAnimated
{
    void Step(float seconds);

    /// <summary>Takes up triggers that were set after the last step.</summary>
    void TakeUpNews();
}

/// <summary>Steps all animators and clip players, in the order in which they were switched on.</summary>
internal sealed class AnimatorSystem : StageSystem
{
    private readonly List<IAnimated?> members = [];
    private readonly HashSet<(AnimatorController?, int)> warnings = [];
    private bool hasGaps;

    public PoseMixer Mixer { get; } = new();

    /// <summary>An animator was told something after its last step.</summary>
    public bool HasNews { get; set; }

    public void Add(IAnimated member) => members.Add(member);

    public void Remove(IAnimated member)
    {
        int index = members.IndexOf(member);
        if (index >= 0)
        {
            members[index] = null;
            hasGaps = true;
        }
    }

    public void WarnOnce(Animator animator, string problem, AnimatorName name)
    {
        if (warnings.Add((animator.controller, name.Hash)))
        {
            Log.Warning($"{animator} {problem}.");
        }
    }

    protected override void OnOpen()
    {
        // Who sets a trigger late in a frame and looks one frame later expects to find the state begun.
        Stage.On(FramePhase.Device, TakeUpNews);
        Stage.On(FramePhase.Animators, () => ForEach(static (member, seconds) => member.Step(seconds)));
    }

    private void TakeUpNews()
    {
        if (HasNews)
        {
            HasNews = false;
            ForEach(static (member, _) => member.TakeUpNews());
        }
    }

    private void ForEach(Action<IAnimated, float> call)
    {
        float seconds = Stage.Clock.Delta;
        for (int i = 0, count = members.Count; i < count; i++)
        {
            if (members[i] is not { } member)
            {
                continue;
            }

            try
            {
                call(member, seconds);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, member);
            }
        }

        if (hasGaps)
        {
            hasGaps = false;
            members.RemoveAll(static member => member == null);
        }
    }
}
