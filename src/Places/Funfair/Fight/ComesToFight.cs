using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Fetches heroes whom the fight has to wait for, out of whatever they sit in: they come running to the wheel.</summary>
internal sealed class ComesToFight : Activity
{
    private const float WidthOfMeeting = 3;
    private const float BeforeWheel = 2.5f;
    private const float ArrivalRadius = 0.5f;

    /// <summary>Until somebody stands on the ground, and until he is there.</summary>
    private const float LongestDescent = 5;
    private const float LongestWay = 15;

    private static readonly List<Trait> OffGround = [Traits.InAir, Traits.Falling, Traits.Dragged];

    [Required] public JollopCacklorFightController? fightController;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    protected override void OnStart() => fightController!.MissedHeroes.Subscribe(hero => StartRoutine(Fetch(hero))).AddTo(this);

    private IEnumerator Fetch(IActor hero)
    {
        if (!hero.Has(Traits.Idle))
        {
            // Whoever is given up gets off his seat, and comes down by himself.
            Borrow(hero, UrgencyLevel.High)?.Free();
            float latest = Time.Now + LongestDescent;
            yield return Wait.Until(() => Time.Now > latest || (hero.Has(Traits.Idle) && !hero.HasAny(OffGround)));
        }

        Vector3 place = fightController!.spawnPoint!.Position + new Vector3(Rng.Range(-WidthOfMeeting, WidthOfMeeting), 0, -BeforeWheel);
        Borrow(hero)?.FreeAfter(goToBehaviourDescriptor.Arrive(hero, place, ArrivalRadius).Timeout(LongestWay, false));
    }
}
