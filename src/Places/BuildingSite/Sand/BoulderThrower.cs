/*
 * Runs one hero's part in the fight as a single endless routine: get a boulder, wait for a target,
 * throw, rest, and begin again. Begin starts it; afterwards AimAt only leaves a target for the
 * routine to find, while Fetch and Reel replace the routine through Do. Because the child can give
 * or take a boulder at any time, the steps ask for Boulder anew after each wait and don't rely on
 * what they saw before.
 */
using System.Collections;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>One hero in the fight. He sees to it that he has a boulder, and throws it when the child says so.</summary>
internal sealed class BoulderThrower(DunegritFightActivity fight, Stay stay)
{
    /// <summary>
    /// A boulder within this distance is fetched; when there is none, he strikes new ones out of
    /// the ground.
    /// </summary>
    private const float Nearby = 3;
    private const float BesideBlow = 0.75f;
    private const float SecondsToRest = 0.2f;
    private const float ArrivalRadius = 0.5f;
    /// <summary>
    /// More than ArrivalRadius, so a walk that ends a little short, say 1.2 away, still lets him
    /// take the boulder.
    /// </summary>
    private const float ArmsLength = 1.6f;
    private const float LargestAngle = 30;

    private readonly IActor hero = stay.Actor;
    private readonly INewInventoryComponent hands = stay.Actor.GetActorComponent<INewInventoryComponent>()!;
    private readonly IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
    private Routine? doing;
    private IThrowTarget? aim;
    /// <summary>
    /// True from the moment a target is taken up until the throw is over, so that taps meanwhile
    /// don't line up a second throw.
    /// </summary>
    private bool isThrowing;

    public Stay Stay => stay;

    /// <summary>The boulder that he is on his way to.</summary>
    public IActor? Goal { get; private set; }

    /// <summary>The one in his hand. The child may have given him a cake of sand instead.</summary>
    public IActor? Boulder
    {
        get
        {
            // The first hand with something throwable counts, be it a boulder or a cake of sand.
            for (int i = 0; i < hands.Hands.Count; i++)
            {
                if (hands.Hands[i].Value is { } held && Boulders.CanBeThrown(held))
                {
                    return held;
                }
            }

            return null;
        }
    }

    public void Begin()
    {
        hero.PutDownAllBut(Boulders.CanBeThrown, fight);
        // Looks up the routine only when the stay ends, so it stops whichever one is running by
        // then, not just the first.
        stay.Undo(() => doing?.Stop());
        Do(Fight());
    }

    /// <summary>One throw for each boulder: who has none, or throws already, takes no notice.</summary>
    public void AimAt(IThrowTarget target)
    {
        if (!isThrowing && Boulder != null)
        {
            // The first target stays until he throws or has lost the boulder; later ones don't
            // replace it.
            aim ??= target;
        }
    }

    /// <summary>This one, and no other.</summary>
    public void Fetch(IActor boulder) => Do(Fight(boulder));

    /// <summary>He got sand in his face, and loses what he holds.</summary>
    public void Reel()
    {
        if (Boulder is { } held)
        {
            Boulders.Crumble(held);
        }

        Do(ReelAndFight());
    }

    private void Do(IEnumerator next)
    {
        // The old routine may be cut off in the middle of a throw or a walk, before it could clear
        // its own marks. Without the reset, a leftover isThrowing would make AimAt deaf to further
        // targets.
        doing?.Stop();
        (Goal, aim, isThrowing) = (null, null, false);
        doing = fight.StartRoutine(next);
    }

    private IEnumerator ReelAndFight()
    {
        yield return Wait.ForEnd(Can.Hit.Play(hero));
        yield return Fight();
    }

    private IEnumerator Fight(IActor? wanted = null)
    {
        while (true)
        {
            if (Boulder == null)
            {
                // A target chosen for a boulder that is gone must not set off the next one by
                // itself.
                aim = null;
                yield return GetBoulder(wanted);
                // The wish holds for one attempt. After that he looks for the nearest again.
                wanted = null;
            }
            else
            {
                yield return WaitForSign();
                // The wait also ends when the boulder was taken from him; then there is no throw,
                // and the next round gets a new one.
                if (aim is { } target && Boulder is { } boulder)
                {
                    (aim, isThrowing) = (null, true);
                    yield return Throw(boulder, target);
                    isThrowing = false;
                }
            }

            // Keeps the endless loop from spinning when a round achieved nothing, for instance
            // when no boulder was found.
            yield return Wait.Seconds(SecondsToRest);
        }
    }

    private IEnumerator GetBoulder(IActor? wanted)
    {
        IActor? found = wanted ?? Nearest(Nearby);
        if (found == null)
        {
            yield return ComeIntoPicture();
            yield return Smash();
            yield return Wait.Seconds(SecondsToRest);
            // After the blow any distance will do, but the boulder must still be seen and not be
            // claimed by another. If there is none, Fight simply tries again.
            found = Nearest(float.PositiveInfinity);
        }

        // He may have been handed something during the blow, and then needs no walk.
        if (found != null && Boulder == null)
        {
            Goal = found;
            yield return GoTo(found);
            Goal = null;
        }
    }

    private IActor? Nearest(float within) => fight.Stones.Free
        .Where(boulder => Vector3.Distance(boulder.Place(), hero.Place()) < within && boulder.IsSeenBy(fight.Eye, "base")
            && !fight.IsClaimed(boulder, this))
        .Nearest(hero.Place());

    /// <summary>Boulders that nobody sees are of no use: he would raise more and more of them.</summary>
    private IEnumerator ComeIntoPicture()
    {
        if (!hero.IsSeenBy(fight.Eye, "base") && fight.StandFor(hero) is { } stand)
        {
            yield return Wait.ForEnd(Can.GoTo.Arrive(hero, stand, ArrivalRadius));
        }
    }

    private IEnumerator FaceVillain()
    {
        // The target point is brought to his own height, so that he turns without tilting.
        yield return Wait.ForEnd(Can.TurnTo.Turn(hero, fight.Villain.GetTargetPoint() with { Y = hero.Place().Y }));
    }

    /// <summary>Two boulders jump out of the ground, one at each side of his fists.</summary>
    private IEnumerator Smash()
    {
        if (Can.Do("Smash").Run<ISmashGroundBehaviour>(hero).Behaviour is { } smash)
        {
            // The boulders come at the moment when the fists hit the ground, while the wait lasts
            // until the move is over.
            yield return Wait.ForEnd(smash.Once(hero, Traits.Smashing).Where(static told => told.Item1 == SmashEmission.SmashedGround)
                .Do(told => Strike(told.Item2)));
        }
    }

    private void Strike(Vector3 place)
    {
        fight.Shaker.ShakeCamera(1, 0.25f, fadeOut: true, Ease.Unset);
        Vector3 feet = hero.Place();
        // Swapping x and z and turning one sign gives the level direction at right angles to the
        // blow. With his feet at (0, 0, 0) and the blow at (0, 0, -1) it is (1, 0, 0), so the
        // boulders rise at x = 0.75 and x = -0.75.
        Vector3 aside = new Vector3(feet.Z - place.Z, 0, place.X - feet.X).Normalized() * BesideBlow;
        fight.Stones.Raise(place with { Y = feet.Y } + aside);
        fight.Stones.Raise(place with { Y = feet.Y } - aside);
        fight.NoticeAction();
    }

    private IEnumerator GoTo(IActor boulder)
    {
        // Null means still walking. Whether he arrived or gave up only ends the wait; the distance
        // measured below decides if he can take the boulder.
        bool? hasArrived = null;
        using IDisposable walk = Can.GoTo.Arrive(hero, boulder.Place(), ArrivalRadius).Subscribe(arrived => hasArrived = arrived);
        while (hasArrived == null && Boulders.IsFree(boulder) && Boulder == null)
        {
            yield return null;
        }

        // Somebody else has it, or he has one already: this boulder is left alone and not
        // crumbled.
        if (!Boulders.IsFree(boulder) || Boulder != null)
        {
            yield break;
        }

        // Where nobody gets, it is of no use.
        if (Vector3.Distance(boulder.Place(), hero.Place()) > ArmsLength || !fight.TakeUp(hero, boulder))
        {
            Boulders.Crumble(boulder);
        }
    }

    /// <summary>Until the child wants him to throw, or has taken the boulder. When nobody does anything, he asks for it now and then.</summary>
    private IEnumerator WaitForSign()
    {
        // Runs beside this wait, so that a sign is noticed in the next frame even while he is
        // still turning.
        Routine pastime = fight.StartRoutine(FaceVillain());
        try
        {
            while (Boulder != null && aim == null)
            {
                if (fight.IsQuiet && pastime.IsOver)
                {
                    pastime = fight.StartRoutine(Invite());
                }

                yield return null;
            }
        }
        finally
        {
            // The pastime is a routine of its own and would otherwise go on turning him while he
            // throws.
            pastime.Stop();
        }
    }

    private IEnumerator Invite()
    {
        yield return Wait.ForEnd(Can.TurnTo.Turn(hero, fight.Eye.Transform.Position));
        yield return Wait.ForEnd(Can.Do(Emotions.Roar).Play(hero));
        yield return Wait.ForEnd(Can.TurnTo.Turn(hero, fight.Villain.GetTargetPoint()));
        // Tells the fight that something happened, as a blow and a throw do.
        fight.NoticeAction();
    }

    private IEnumerator Throw(IActor boulder, IThrowTarget target)
    {
        if (IsFarAside(target.GetTargetPoint()))
        {
            yield return Wait.ForEnd(Can.TurnTo.Turn(hero, target.GetTargetPoint()));
        }

        if (Can.Do("ThrowProp").Run<IStagedBehaviour>(hero).Behaviour is { } move)
        {
            // The boulder leaves his hand in the middle of the movement, and he is busy until its
            // end. Without such a behaviour he keeps the boulder and waits for another sign.
            yield return Wait.ForEnd(move.Once(hero, Traits.Throwing).Where(static stage => stage == AnimationEmission.MidAnimation)
                .Do(_ => Release(boulder, target)));
        }
    }

    private bool IsFarAside(Vector3 place)
    {
        Vector3 way = (place - hero.Place()) with { Y = 0 };
        // Height is left out, and a target right at his feet has no direction to measure. One 4
        // ahead and 2 aside is at about 27 degrees and needs no turn; 3 aside is about 37 and
        // does.
        return way.Length() > 0.01f && Vectors.Angle(anchoring.GetDirectionForward("base"), way) > LargestAngle;
    }

    private void Release(IActor boulder, IThrowTarget target)
    {
        // The boulder may have been taken from him since the movement began.
        if (hero.Holds(boulder))
        {
            fight.Stones.Throw(boulder, target);
            fight.NoticeAction();
        }
    }
}
