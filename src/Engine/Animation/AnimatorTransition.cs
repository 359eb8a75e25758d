using System.Globalization;

namespace Engine;

/// <summary>
/// A way from one state to another, open while all its conditions hold. It may also interrupt a running cross-fade
/// to the state that it starts from.
/// </summary>
public sealed class AnimatorTransition
{
    private readonly List<Condition> conditions = [];
    private AnimatorState? spared;

    internal AnimatorTransition(AnimatorState to) => Target = to;

    private enum Test
    {
        Is,
        IsNot,
        IsAbove,
        IsBelow,
    }

    public AnimatorState Target { get; }

    /// <summary>Seconds of the cross-fade.</summary>
    public float FadeSeconds { get; private set; } = 0.1f;

    /// <summary>Whether the new state begins at the share of its motion at which the old one is.</summary>
    public bool KeepsStep { get; private set; }

    /// <summary>The normalised time that the old state must have reached.</summary>
    public float? ExitTime { get; private set; }

    internal bool Restarts { get; private set; }

    /// <summary>While the bool is true, or the trigger is set: using the way uses the trigger up.</summary>
    public AnimatorTransition When(string parameter) => Add(parameter, Test.Is, 0);

    public AnimatorTransition WhenNot(string parameter) => Add(parameter, Test.IsNot, 0);

    public AnimatorTransition WhenAbove(string parameter, float value) => Add(parameter, Test.IsAbove, value);

    public AnimatorTransition WhenBelow(string parameter, float value) => Add(parameter, Test.IsBelow, value);

    /// <summary>Once the motion has played to its end.</summary>
    public AnimatorTransition AtEnd() => After(1);

    /// <summary>Once the motion has come this far. In a loop the way opens once a round; above 1 it stays open.</summary>
    public AnimatorTransition After(float normalizedTime)
    {
        ExitTime = normalizedTime;
        return this;
    }

    public AnimatorTransition Over(float seconds)
    {
        FadeSeconds = seconds;
        return this;
    }

    /// <summary>Goes on in the new state at the same point of the loop: from a walk into a run with the same foot.</summary>
    public AnimatorTransition InStep()
    {
        KeepsStep = true;
        return this;
    }

    /// <summary>Lets a way from any state begin its own target anew. Otherwise a trigger for what already plays is just used up.</summary>
    public AnimatorTransition Again()
    {
        Restarts = true;
        return this;
    }

    /// <summary>Lets a way from any state leave one alone until it has ended.</summary>
    public AnimatorTransition Spare(AnimatorState? state)
    {
        spared = state;
        return this;
    }

    /// <summary>"Run if Speed IsAbove 0.5 over 0.1 in step".</summary>
    public override string ToString()
    {
        string ifs = string.Join(" and ", conditions.Select(static one => one.Test is Test.Is or Test.IsNot ? $"{one.Name} {one.Test}"
            : string.Create(CultureInfo.InvariantCulture, $"{one.Name} {one.Test} {one.Value}")));
        string when = ExitTime is { } end ? string.Create(CultureInfo.InvariantCulture, $" after {end}") : "";
        string over = string.Create(CultureInfo.InvariantCulture, $" over {FadeSeconds}");
        return Target.Name + (ifs == "" ? "" : $" if {ifs}") + when + over + (spared == null ? "" : $" but from {spared.Name}")
            + (KeepsStep ? " in step" : "") + (Restarts ? " again" : "");
    }

    internal bool Spares(AnimatorState from) => from == spared;

    internal void Resolve(ControllerPlan plan)
    {
        for (int i = 0; i < conditions.Count; i++)
        {
            int index = plan.ConditionOn(conditions[i].Name);
            if (index < 0)
            {
                throw new InvalidOperationException($"A way to state '{Target.Name}' waits for '{conditions[i].Name}', which the controller lacks.");
            }

            conditions[i] = conditions[i] with { Index = index };
        }
    }

    internal bool IsOpen(ParameterValues parameters)
    {
        foreach (Condition condition in conditions)
        {
            float value = parameters[condition.Index];
            bool holds = condition.Test switch
            {
                Test.Is => value != 0,
                Test.IsNot => value == 0,
                Test.IsAbove => value > condition.Value,
                _ => value < condition.Value,
            };
            if (!holds)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Uses up the triggers and answers when the newest of the values that opened the way was set.</summary>
    internal int Use(ParameterValues parameters)
    {
        int newest = 0;
        foreach (Condition condition in conditions)
        {
            newest = Math.Max(newest, parameters.TurnOf(condition.Index));
            if (condition.Test == Test.Is)
            {
                parameters.UseTrigger(condition.Index);
            }
        }

        return newest;
    }

    /// <summary>Uses up triggers that were set before this moment.</summary>
    internal void ForgetOlder(ParameterValues parameters, int turn)
    {
        foreach (Condition condition in conditions)
        {
            if (condition.Test == Test.Is && parameters.TurnOf(condition.Index) < turn)
            {
                parameters.UseTrigger(condition.Index);
            }
        }
    }

    private AnimatorTransition Add(string parameter, Test test, float value)
    {
        conditions.Add(new Condition(parameter, test, value, -1));
        return this;
    }

    private readonly record struct Condition(string Name, Test Test, float Value, int Index);
}
