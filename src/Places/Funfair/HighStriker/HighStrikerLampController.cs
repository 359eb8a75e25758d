using System.Collections;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Lights a column of lamps as high as a blow was strong, lets them blink, and puts them out again.</summary>
public sealed class HighStrikerLampController : Component
{
    private const int WeakLamps = 2;
    private const int MediumLamps = 5;

    /// <summary>From the bottom up. Each carries a <see cref="BlinkInRange"/>.</summary>
    [Required] public List<GlowController> lamps = [];

    /// <summary>Seconds between two lamps.</summary>
    public float interval;

    /// <summary>Seconds for which they stay lit.</summary>
    public float resetTime;

    private readonly Subject<Unit> resetSubject = new();
    private int climbs;
    private int blows;

    /// <summary>Emits each time that the last lamp of a blow is lit.</summary>
    public Observable<Unit> LampsSequenceEnded => resetSubject;

    public bool IsClimbing => climbs > 0;

    public void TurnLamps(StrengthTier strength)
    {
        if (lamps.Count > 0)
        {
            StartRoutine(Climb(lamps.GetRange(0, LampsFor(strength))));
        }
    }

    /// <summary>How many such a blow reaches.</summary>
    public int LampsFor(StrengthTier strength) => strength switch
    {
        StrengthTier.Weak => Math.Min(WeakLamps, lamps.Count),
        StrengthTier.Medium => Math.Min(MediumLamps, lamps.Count),
        _ => lamps.Count,
    };

    protected override void OnStart() => PutOut();

    private IEnumerator Climb(List<GlowController> reached)
    {
        // What an earlier one has lit goes out now, and not in the middle of this one.
        int blow = ++blows;
        PutOut();
        climbs++;
        foreach (GlowController lamp in reached)
        {
            yield return Wait.Seconds(interval);
            lamp.ActivateGlow(true);
        }

        reached.ForEach(static lamp => lamp.Get<BlinkInRange>()!.ActiveBlink(true));
        climbs--;
        resetSubject.OnNext(Unit.Default);
        yield return Wait.Seconds(resetTime);
        if (blow == blows)
        {
            PutOut();
        }
    }

    private void PutOut()
    {
        foreach (GlowController lamp in lamps)
        {
            lamp.ActivateGlow(false);
            lamp.Get<BlinkInRange>()!.ActiveBlink(false);
        }
    }
}
