using Bravonauts.Content.Animation;
using R3;

namespace Bravonauts.Content.Figures;

/// <summary>Lets everybody stand about in a way of its own: at its own pace, and now and then with one of its few little habits.</summary>
public sealed class Habits : Component
{
    private const int HabitsOfEach = 4;
    private const float ShortestRest = 3;
    private const float LongestRest = 10;
    private const float MostChangeOfPace = 0.15f;

    public Animator? animator;

    /// <summary>What it does again and again differs from name to name.</summary>
    public string owner = "";

    private int firstHabit;
    private int last = -1;

    protected override void OnStart()
    {
        firstHabit = owner.Sum(static letter => letter);
        animator!.SetFloat("idleOffset", Rng.Range(0f, 1f));
        animator.SetFloat("idlePace", 1 + Rng.Range(-MostChangeOfPace, MostChangeOfPace));
        Every.FewSeconds(ShortestRest, LongestRest).Where(_ => animator is { IsOn: true } && IsFree(0) && IsFree(1))
            .Subscribe(_ => Indulge()).AddTo(this);
    }

    /// <summary>In silence: where three stand about, somebody would yawn all the time.</summary>
    private void Indulge() => animator!.SetTrigger(Next().Start);

    private bool IsFree(int layer) => animator!.NextState(layer) == null && animator.CurrentState(layer).Name == "Idle";

    /// <summary>Never the same twice in a row.</summary>
    private Move Next()
    {
        int next = Rng.Range(0, HabitsOfEach);
        last = next == last ? (next + 1) % HabitsOfEach : next;

        // Steps of three never meet, and so neighbours share few.
        return Fidgets.Habits[(firstHabit + last * 3) % Fidgets.Habits.Count];
    }
}
