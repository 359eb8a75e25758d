/*
 * Turns taps into lines and counts those that hold until the fight is won. A tap on a hero or on
 * the villain first enlists whoever can join, then goes through TryShootWeb. A hit comes back
 * later to HeroConnectedWithWeb, which sets off a round of tottering and cheering or ends the
 * fight. Lines are slung and counted only while isCacklorFightable is true. Taunting, tottering
 * and leaving go through Restart, which keeps one of these routines at a time in villainsMoves.
 */
using System.Collections;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>What a tap does, and how many lines bring the villain down.</summary>
public sealed partial class CacklorActivity
{
    private const int MostWebs = 2;

    /// <summary>How far ahead of the villain a line is slung, in seconds of his flight, and how high above him: it sinks on its way.</summary>
    private const float SecondsAhead = 0.05f;
    private const float AboveVillain = 0.5f;

    /// <summary>Nobody aims exactly: a share of the picture's height.</summary>
    private const float Scatter = 0.03f;

    private const float SecondsBetweenTaunts = 3;
    private const float SecondsBetweenMoods = 0.25f;

    /// <summary>He mocks a shot as soon as his board hovers still.</summary>
    private const float SecondsWonByShot = 2.9f;
    private const float SecondsBetweenCheers = 0.15f;

    private static readonly BehaviourDescriptor ShotAt = Can.Do("ShotAt");
    private static readonly BehaviourDescriptor HoldWithWeb = Can.Do("HoldWithWeb");

    /// <summary>Whoever has it does this with each shot.</summary>
    public BehaviourDescriptor transparency = TransparencyBehaviour.FadeAway;

    /// <summary>
    /// Where in fighters the next tap on the villain starts looking. It can be -1 or lie past the
    /// end, so readers must bring it into range.
    /// </summary>
    private int shootingHeroIndex;

    /// <summary>When the villain last made a move of his own.</summary>
    private float cacklorAnimTriggerTimestamp;
    /// <summary>
    /// While this is true, Navigate leaves the heroes where they stand.
    /// </summary>
    private bool isCelebratingHit;
    private Routine? villainsMoves;

    private void SetUpTaps()
    {
        cacklor!.Get<ITouchInputComponent>()!.OnPointerDown.Merge(hoverBoard!.Get<ITouchInputComponent>()!.OnPointerDown).Subscribe(pointer =>
        {
            if (isCacklorFightable.Value)
            {
                CacklorOrHoverboardTapped(pointer);
            }
            else
            {
                cacklor!.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(SoundIds.Giggle);
            }
        }).AddTo(this);
    }

    private void HeroTapped(IActor hero, PointerData pointer)
    {
        HandleUncastedHeroes();
        hoverBoard!.OnPointerDown(pointer);
        // Comes after HandleUncastedHeroes, so that a hero who has only just joined is found. It
        // is -1 if he couldn't join.
        shootingHeroIndex = fighters.FindIndex(fighter => fighter.Actor == hero);
        TryShootWeb(hero);
        activityTracker.SignalAsActive(hero);
    }

    private void CacklorOrHoverboardTapped(PointerData pointer)
    {
        HandleUncastedHeroes();
        hoverBoard!.OnPointerDown(pointer);
        int next = Math.Max(0, shootingHeroIndex);
        for (int i = 0; i < fighters.Count; i++)
        {
            // Goes round once, to the first who can shoot. With three fighters and a start of 3
            // the order is 0, 1, 2. With no fighters the loop doesn't run, so there is no
            // remainder by 0.
            int index = (next + i) % fighters.Count;
            if (TryShootWeb(fighters[index].Actor))
            {
                shootingHeroIndex = index + 1;
                return;
            }
        }
    }

    private bool TryShootWeb(IActor hero)
    {
        // He looks at the hero even when no line follows.
        cacklor!.GetActorComponent<IUltimateLookingController>()?.SetObjectOfInterestIndefinitely(((Component)hero).Transform);
        if (fighters.Find(fighter => fighter.Actor == hero) is not { Webs: < MostWebs } shooter
            || ShotAt.Run<ILineShotBehaviour>(hero).Behaviour is not { } sling)
        {
            return false;
        }

        sling.Activate(AutoAim()).Subscribe(hit =>
        {
            if (hit?.HitInfo.Collider.GetInParents<HoverBoard>() != null)
            {
                HeroConnectedWithWeb(shooter, hit);
            }
        }).AddTo(shooter.Stay);
        // Leaves 0.1 of the 3 seconds that Provoke waits for, so the next taunt needs little more
        // than a slow board.
        cacklorAnimTriggerTimestamp = Time.Now - SecondsWonByShot;
        // This also breaks off a run to the middle: IsGathering becomes false, and Navigate steers
        // him again at its next step.
        shooter.GoTo(hoverBoard!.Transform.Position with { Y = 0 });
        transparency.Play(hero).Subscribe().AddTo(shooter.Stay);
        return true;
    }

    /// <summary>Where the villain will be in a moment, more or less.</summary>
    private Vector3 AutoAim()
    {
        Vector3 ahead = hoverBoard!.Transform.Position + hoverBoard.Transform.Up + hoverBoard.Velocity * SecondsAhead;
        // In pixels: on a picture 1080 high, an offset of length 1 becomes 32.4.
        Vector2 aside = Rng.InDisc() * Scatter * Screen.Height;
        return hoverBoard.OnPlane(mainCamera.WorldToScreen(ahead).XY() + aside) + Vector3.UnitY * AboveVillain;
    }

    private void HeroConnectedWithWeb(Fighter fighter, WebHitData hit)
    {
        // A line slung during the fight may arrive after its end.
        if (!isCacklorFightable.Value)
        {
            return;
        }

        Collider target = hit.HitInfo.Collider;
        hoverBoard!.WebProjectileHit(hit.HitInfo.Point, hit.WebThreadProjectile.Velocity);
        hit.WebThreadProjectile.Stop();
        hit.WebThreadProjectile.SetRendererEnabled(false);

        // Round the villain's tummy, not beside it.
        Vector3 place = target.Transform.ToLocalPoint(hit.HitInfo.Point);
        HoldWithWeb.Run<IHoldOnLineBehaviour>(fighter.Actor).Behaviour!.Activate(new HoldCacklorWithWebData
        {
            HandSide = hit.HandSide,
            OriginTransform = hit.WebThreadProjectile.OriginTransform,
            TargetTransform = target.Transform,
            TargetLocalBindPoint = target.GetInParents<IActor>() == null ? HoverBoard.OnBoard(place) : new Vector3(0, place.Y, 0),
        }).Subscribe().AddTo(fighter.Stay);
        // TryShootWeb checks the count when a line leaves, so a hero with one line can have two
        // more in the air. The cap keeps him from counting for more than two in the sum below.
        fighter.Webs = Math.Min(MostWebs, fighter.Webs + 1);
        Transform.PlaySound("sfx_park_line_holds");
        Particles.Stars.Spawn(hit.HitInfo.Point, Quaternion.Identity);
        // Measured against all heroes, not only those who have joined: with three in allHeroActors
        // it takes six lines.
        if (fighters.Sum(static one => one.Webs) < MostWebs * allHeroActors.Count)
        {
            Restart(SuccessfullConnectionReactionsCoroutine());
        }
        else
        {
            EndOfFight();
        }
    }

    private void EndOfFight()
    {
        // The routine stopped next may have been in the middle of a cheer and would leave this
        // true.
        isCelebratingHit = false;
        villainsMoves?.Stop();
        fighters.ForEach(static fighter => fighter.Stand());
        // Stops the steps and the calls for more heroes that hang on this flag. The holding lines
        // stay until HandleCacklorCrash lets go of them.
        isCacklorFightable.Value = false;
        audioService.TriggerCustomEvent("PlayHeroSuccess", Transform);
        audioService.TriggerCustomEvent("StopPlaylist", Transform);
        LoseBalance();
        cacklor!.GetActorComponent<IUltimateLookingController>()?.LookAround();
    }

    public void LoseBalance() => Can.LoseBalance.Play(cacklor!).Subscribe().AddTo(this);

    private void Restart(IEnumerator moves)
    {
        // A new hit thus cuts short the taunts or the cheers for the one before, and the reactions
        // begin afresh.
        villainsMoves?.Stop();
        villainsMoves = StartRoutine(moves);
    }

    private void StartProvoking() => Restart(Provoke());

    /// <summary>He totters, they cheer one after the other, and all go to another spot.</summary>
    private IEnumerator SuccessfullConnectionReactionsCoroutine()
    {
        isCelebratingHit = true;
        fighters.ForEach(static fighter => fighter.Stand());
        LoseBalance();
        // The count is read anew at each step, because a hero can leave during the wait; a foreach
        // would throw when the list changes.
        for (int i = 0; i < fighters.Count; i++)
        {
            Can.Happy.Play(fighters[i].Actor).Subscribe().AddTo(fighters[i].Stay);
            yield return Wait.Seconds(SecondsBetweenCheers);
        }

        yield return Wait.Seconds(1);
        // Navigate leads them again from here, so the new spots take effect. With three fighters
        // they have stood for about 1.45 seconds.
        isCelebratingHit = false;
        RotateTacticalPositions();
        yield return Wait.Seconds(1);
        Can.Threaten.Play(cacklor!).Subscribe().AddTo(this);
        yield return Wait.Seconds(SecondsBetweenTaunts);
        StartProvoking();
    }

    /// <summary>Whenever he has time.</summary>
    private IEnumerator Provoke()
    {
        (isCelebratingHit, cacklorAnimTriggerTimestamp) = (false, 0);
        // Has no end of its own: Restart or EndOfFight stops it.
        while (true)
        {
            // The speed is squared: below about 0.22 units a second on the level, the board counts
            // as still.
            if (Time.Now - cacklorAnimTriggerTimestamp > SecondsBetweenTaunts && (hoverBoard!.Velocity with { Y = 0 }).LengthSquared() < 0.05f)
            {
                Can.Taunt.Play(cacklor!).Subscribe().AddTo(this);
                cacklorAnimTriggerTimestamp = Time.Now;
            }

            yield return Wait.Seconds(SecondsBetweenMoods);
        }
    }
}
