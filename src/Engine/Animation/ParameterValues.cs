namespace Engine;

/// <summary>One animator's values for its controller's parameters.</summary>
internal sealed class ParameterValues(ControllerPlan plan)
{
    private readonly float[] values = new float[plan.ParameterCount];
    private readonly int[] turns = new int[plan.ParameterCount];
    private int turn;

    /// <summary>Something was set since the ways were last looked at.</summary>
    public bool HasNews { get; set; }

    public float this[int index]
    {
        get => values[index];
        set
        {
            turns[index] = ++turn;
            HasNews |= values[index] != value;
            values[index] = value;
        }
    }

    public float Get(string name) => plan.IndexOf(name) is >= 0 and var index ? values[index] : 0;

    /// <summary>Grows with each value that is set: tells which of two came first.</summary>
    public int TurnOf(int index) => turns[index];

    public void UseTrigger(int index)
    {
        if (plan.IsTrigger(index))
        {
            values[index] = 0;
        }
    }

    public void ResetTriggers()
    {
        for (int i = 0; i < values.Length; i++)
        {
            UseTrigger(i);
        }
    }
}
