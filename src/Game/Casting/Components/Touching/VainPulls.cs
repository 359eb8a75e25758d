namespace Bravonauts.Casting;

/// <summary>Fingers that pull at somebody who doesn't come along.</summary>
internal sealed class VainPulls
{
    /// <summary>An owner that says no at first may still let go.</summary>
    private const double SecondsUntilSure = 0.2;

    private readonly List<(PointerData Finger, double Since)> pulls = [];

    public void Begin(PointerData finger)
    {
        pulls.RemoveAll(static pull => pull.Finger.IsLifted);
        pulls.Add((finger, Time.Now));
    }

    /// <summary>True once for each pull that had time enough, or none left.</summary>
    public bool IsOver(PointerData finger, bool isLast)
    {
        for (int i = 0; i < pulls.Count; i++)
        {
            if (pulls[i].Finger == finger && (isLast || Time.Now - pulls[i].Since >= SecondsUntilSure))
            {
                pulls.RemoveAt(i);
                return true;
            }
        }

        return false;
    }

    /// <summary>It moves something after all.</summary>
    public void Forget(PointerData? finger) => pulls.RemoveAll(pull => pull.Finger == finger);
}
