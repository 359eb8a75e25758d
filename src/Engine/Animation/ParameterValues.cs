namespace Engine;

/// <summary>One animator's values for its controller's parameters.</summary>
internal sealed class ParameterValues(ControllerPlan plan)
{
    private readonly float[] values = plan.StartValues.ToArray();
    private readonly int[] turns = new int[plan.StartValues.Length];
    private readonly List<(int Parameter, int Turn)> used = [];
    private int turn;

    /// <summary>Something that may open a way was set since the ways were last looked at.</summary>
    public bool HasNews { get; set; }

    /// <summary>Grows whenever a value becomes another one.</summary>
    public int Changes { get; private set; }

    public float this[int index]
    {
        get => values[index];
        set
        {
            turns[index] = ++turn;
            if (values[index] == value)
            {
                return;
            }

            Changes++;
            HasNews |= plan.OpensWays(index);
            values[index] = value;
        }
    }

    public float Get(AnimatorName name) => plan.IndexOf(name) is >= 0 and var index ? values[index] : 0;

    /// <summary>Grows with each value that is set: tells which of two came first.</summary>
    public int TurnOf(int index) => turns[index];

    public void UseTrigger(int index)
    {
        if (plan.IsTrigger(index) && values[index] != 0)
        {
            values[index] = 0;
            used.Add((index, turns[index]));
        }
    }

    /// <summary>Lets the next layer see the triggers that the last one has used: one call may concern both.</summary>
    public void OfferUsed() => SetUsed(1);

    /// <summary>All layers have seen the triggers: those that were used are gone.</summary>
    /// <returns>Whether there were any.</returns>
    public bool ForgetUsed()
    {
        bool hasUsed = used.Count > 0;
        SetUsed(0);
        used.Clear();
        return hasUsed;
    }

    public void ResetTriggers()
    {
        for (int i = 0; i < values.Length; i++)
        {
            values[i] = plan.IsTrigger(i) ? 0 : values[i];
        }
    }

    private void SetUsed(float value)
    {
        foreach ((int parameter, int setAt) in used)
        {
            // One that was set or reset anew meanwhile is another call.
            if (turns[parameter] == setAt)
            {
                values[parameter] = value;
            }
        }
    }
}
