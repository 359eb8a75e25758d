/*
 * Carries one tapped cup through to its end. Play starts Pick for it; Pick brings the hero there,
 * uncovers what is hidden, lets the cup fly and hands over to Celebrate or Smash. Meanwhile
 * isReacting keeps other cups from being picked, and canTapReact and canTimeOut keep the villain
 * from teasing. Smash opens all three again for the next try, whereas Celebrate empties untouched
 * and fires doneTrigger, which ends the game.
 */
using System.Collections;
using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>From the tap on a cup to the laughter or the tears.</summary>
public sealed partial class CupsActivity
{
    private const float ShortestFlight = 2;

    /// <summary>A cup that lands on something else never touches the floor.</summary>
    private const float LongestFlight = 4;

    /// <summary>As long as it rubs against the floor it has not taken off.</summary>
    private const float SecondsToTakeOff = 0.3f;

    private IEnumerator Pick(Cup cup)
    {
        // Set before the first wait: IsWaitingForPick is false from here on, so taps on other cups
        // are dropped while the hero is still on his way.
        isReacting = true;
        canTimeOut.Value = false;
        untouched.Remove(cup);
        Stay? stay;

        // Not out of a finger, nor out of the air.
        while (Hero.Has(Traits.Dragged) || Hero.Has(Traits.InAir) || (stay = Borrow(Hero)) == null)
        {
            yield return null;
        }

        stay.Activate(simpleBehaviours);
        yield return Wait.ForEnd(goToDescriptor.Stroll(Hero, cup.walkToRaiseTarget!.Position, ArrivalRadius).Timeout(LongestWalk, false));
        yield return Wait.ForEnd(turnToDescriptor.Turn(Hero, cup.Transform.Position));

        TrickType trick = cup == TreatCup ? TrickType.Treat : TrickType.Pumpkin;
        if (trick == TrickType.Treat)
        {
            keyValueStorage.Write(WonTreats.Key, WonTreats.Cups);
        }

        // What is hidden must be there before the cup leaves it.
        cup.Show(trick);
        // Till now the villain still answered taps during the walk. This also cuts off an answer
        // that is under way.
        canTapReact.Value = false;
        yield return Wait.ForEnd(Join.AllEnded([raiseCupBehaviour.Play(Hero), Throw(cup)]));
        yield return trick == TrickType.Treat ? Celebrate() : Smash(cup, stay);
    }

    private IEnumerator Celebrate()
    {
        yield return Wait.ForEnd(sadReactionDescriptor.Play(Villain));
        yield return Wait.Seconds(BeforeSmash);
        hoverBoard!.SetTrigger("FlyAway");
        sceneEventsScontroller.OneShot(celebrationTimeEvent!);
        audioService.PlaySoundGroup(crowdCheer, Transform.Position);
        yield return Wait.ForEnd(Join.AllEnded([complainingDescriptor.Play(Villain),
            FaceChild().SelectMany(_ => happyReactonDescriptor.Play(Hero))]));
        // Emptied before isReacting falls, or the cups that are left could be picked again.
        untouched.Clear();
        isReacting = false;
        doneTrigger.OnNext(Unit.Default);
    }

    private IEnumerator Smash(Cup cup, Stay stay)
    {
        yield return Wait.ForEnd(mismischievousReaction.Play(Villain));
        yield return Wait.Seconds(BeforeSmash);

        // The move goes on after the blow.
        bool hasHit = false;
        (smashBehaviour.Run<IEmittingBehaviour>(Hero).Behaviour?.Activate() ?? Observable.Empty<BehaviourEmission>())
            .Subscribe(moment => hasHit |= moment == smashMoment, _ => hasHit = true)
            .AddTo(stay);
        // Also ends when the behaviour stops without a blow, or when there is none to run: the
        // stream then completes and sets hasHit, so the game can't hang here.
        yield return Wait.Until(() => hasHit);
        cup.pumpkin!.Smash();
        sceneEventsScontroller.OneShot(pumpkingSmashedEvent!);
        yield return Wait.Seconds(AfterSmash);
        yield return Wait.ForEnd(FaceChild().SelectMany(_ => sadReactionDescriptor.Play(Hero)));
        isReacting = false;
        stay.Free();
        (canTapReact.Value, canTimeOut.Value) = (true, true);
    }

    private Observable<Unit> FaceChild() => turnToDescriptor.Turn(Hero, mainCAmera.Transform.Position);

    /// <summary>Up and away behind the others. Over when the cup has landed.</summary>
    private Observable<Unit> Throw(Cup cup)
    {
        Body body = cup.cupGo!.Get<Body>()!;
        Collider shell = cup.cupGo.Get<Collider>()!;
        // Gravity points down and has a negative Y; the root below needs it positive.
        float gravity = -Stage.Get<PhysicsWorld>().Gravity.Y;
        float tilt = Rng.Range(10f, 15f);
        Vector3 way = Vector3.Transform(Vector3.UnitY, Rotations.FromEuler(tilt, 0, Rng.Range(-1f, 1f)));
        // A throw to height h takes the speed sqrt(2 * g * h), and a leaning one somewhat more.
        // With h = 3, g = 9.81 and a tilt of 10 degrees, 7.67 becomes about 7.9.
        float speed = MathF.Sqrt(2 * yeetHeight.GetRandomValue() * gravity) / (MathF.Cos(float.DegreesToRadians(tilt)) * way.Y);
        // Pushed at the point nearest to the hero and not in its middle, the cup tumbles as it
        // flies.
        Vector3 grip = shell.ClosestPoint(Hero.Place());
        Observable<Unit> landing = shell.ContactEnter
            .Where(contact => contact.Other == floorCollider)
            .Since(After.Seconds(SecondsToTakeOff))
            .Take(1)
            .Select(_ =>
            {
                audioService.PlaySoundGroup(cupLandingSound, body.Transform.Position);
                return Unit.Default;
            });
        // A kinematic body ignores forces, so this has to come before the push.
        body.isKinematic = false;
        body.AddForceAt(way * speed, grip, ForceMode.Velocity);
        audioService.PlaySoundGroup(yeetSound, grip);
        // Takes 2 to 4 seconds: a cup that lands after 1.2 is still waited for until 2, and one
        // that never meets the floor is given up at 4.
        return Join.AllEnded([landing.Timeout(LongestFlight, Unit.Default), After.Seconds(ShortestFlight)]);
    }
}
