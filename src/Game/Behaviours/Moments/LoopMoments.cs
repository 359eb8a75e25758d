/*
 * Turns the animation reports of one state into calls of an action, as playback passes given
 * shares of each round. Hear filters the reports and passes on the fraction of the normalized
 * time, so 2.3 becomes 0.3.
 */
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Acts at certain moments of each round of a looping state, such as when a foot comes down.</summary>
internal sealed class LoopMoments(AnimatorStateId? state, IReadOnlyList<float> moments, Action act)
{
    private readonly bool[] isPast = new bool[moments.Count];
    private bool hasStarted;

    public void Hear(AnimationDataVo report)
    {
        if (report.StateID != state)
        {
            return;
        }

        if (report.AnimationPhase == AnimationPhase.Started)
        {
            hasStarted = true;
            Array.Clear(isPast);
        }
        else if (report.AnimationPhase == AnimationPhase.Update && hasStarted)
        {
            Advance(report.NormalizedTime - MathF.Floor(report.NormalizedTime));
        }
    }

    private void Advance(float round)
    {
        for (int i = 0; i < isPast.Length; i++)
        {
            bool wasPast = isPast[i];
            // A new round clears the flag: for a moment of 0.25, the values 0.1, 0.3, 0.05, 0.3
            // act twice.
            isPast[i] = round >= moments[i];
            if (isPast[i] && !wasPast)
            {
                act();
            }
        }
    }
}
