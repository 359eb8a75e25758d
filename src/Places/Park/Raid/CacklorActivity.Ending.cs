/*
 * Plays the end of a raid, from the fall off the board to the puff of smoke. HandleCacklorCrash
 * lets go of the lines and starts the leave sequence as the villain's running routine. A stolen
 * pizza flies in a second routine beside it, while balloons are let go within the sequence. Both
 * ways end in Announce, which passes the prop on through droppedProp. CacklorVanish comes last and
 * clears the flags that hold back the next raid.
 */
using System.Collections;
using quillory;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>He falls, drops what he had, makes a face at the child and is gone.</summary>
public sealed partial class CacklorActivity
{
    private const float GravityOfPizza = 15;

    /// <summary>How high it is thrown, and degrees a second.</summary>
    private const float HeightOfThrow = 1;
    private const float Spin = 1100;
    private const float SecondsToSettle = Spin / 900;
    private const float TiltOfPizza = 30;
    private const float SecondsOfGlance = 2.5f;

    private static readonly BehaviourDescriptor ThrowBomb = Can.Do("ThrowBomb");
    private static readonly Vector3 AwayFromHim = new(2, 0, -1);

    public float delayBeforeBalloonRelease = 1;
    public float delayAfterBalloonRelease = 2;
    public float delayBeforeSmokeBomb = 1.5f;
    public float delayBeforeVanish = 1.3f;

    /// <summary>Templates of what he drops.</summary>
    [Required] public MonoActor? pizzaPropPrefab;
    [Required] public MonoActor? balloonProp;

    /// <summary>Called when he is pulled off his board.</summary>
    public void HandleCacklorCrash()
    {
        hoverBoard!.SnapPeg.UnpegActor();
        hoverBoard.Crash();
        foreach (Fighter fighter in fighters)
        {
            // With no lines counted, WebsOf gives 0, and GivesUp can hand these heroes to others
            // once the villain is gone.
            fighter.Webs = 0;
            HoldWithWeb.Run<IHoldOnLineBehaviour>(fighter.Actor).Behaviour?.Stop();
        }

        Restart(CacklorLeaveSequence());
        if (stolenPropType == pizzaPropType)
        {
            // The goal is worked out before the routine starts, so it doesn't follow him as he
            // walks off.
            StartRoutine(DropPizza(EvaluateDropPizzaPos()));
        }
    }

    private IEnumerator CacklorLeaveSequence()
    {
        yield return Wait.ForFirst(Can.Fall.Play(cacklor!));
        Can.FallOver.Play(cacklor!).Subscribe().AddTo(this);
        yield return Wait.Seconds(delayBeforeBalloonRelease);
        if (stolenPropType == balloonPropType)
        {
            DropBalloon();
        }

        yield return Wait.Seconds(delayAfterBalloonRelease);
        // He and the pizza go opposite ways: from (4, 0, 3) he walks to (2, 0, 3), while the pizza
        // aims for (6, 0, 2).
        yield return Wait.ForFirst(Can.GoTo.GoTo(cacklor!, cacklor!.Place() with { Y = 0 } - 2 * Vector3.UnitX, 0));
        yield return CacklorTurnToCamAndVanish();
    }

    private IEnumerator CacklorTurnToCamAndVanish()
    {
        yield return Wait.ForFirst(Can.TurnTo.Turn(cacklor!, mainCamera.Transform.Position));
        cacklor!.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfGlance);
        Can.Taunt.Play(cacklor!).Subscribe().AddTo(this);
        yield return Wait.Seconds(delayBeforeSmokeBomb);
        yield return Wait.ForFirst(ThrowBomb.Run<IMoveToBehaviour>(cacklor!).Behaviour!.Activate(cacklor!.Place() + cacklor!.Transform.Forward));
        Can.Happy.Play(cacklor!).Subscribe().AddTo(this);
        yield return Wait.Seconds(delayBeforeVanish);
        CacklorVanish();
    }

    private void CacklorVanish()
    {
        foreach (Transform gone in (ReadOnlySpan<Transform>)[cacklor!.Transform, hoverBoard!.Transform])
        {
            Particles.Smoke.Spawn(gone.Position, Quaternion.Identity);
        }

        Transform.PlaySound("sfx_Zbv_cacklor_smoke_bomb");
        ShowVillain(false);
        // Through the subscription in OnStart this brings back the calm view and the navBlockers.
        // Raids are still dropped until isActivityRunning is false too.
        isCacklorActive.Value = false;
        isActivityRunning.Value = false;
    }

    private Vector3 EvaluateDropPizzaPos()
    {
        Vector3 place = (cacklor!.Place() + AwayFromHim) with { Y = 0 };
        return Stage.Get<NavigationWorld>().TryFindNearest(place, 2, out Vector3 ground) ? ground : place;
    }

    /// <summary>It spins through the air, and like a coin on the ground, until it stands still.</summary>
    private IEnumerator DropPizza(Vector3 target)
    {
        MonoActor prop = pizzaPropPrefab!.Spawn(Loot.Transform.Position, Quaternion.Identity);
        HideLoot();
        Vector3 start = prop.Transform.Position;
        float rise = MathF.Sqrt(2 * HeightOfThrow / GravityOfPizza);
        // Reckoned down to height 0. From a hand at height 2 the rise takes sqrt(2 / 15), about
        // 0.37 seconds, and the fall sqrt(6 / 15), about 0.63.
        float fall = MathF.Sqrt(2 * (start.Y + HeightOfThrow) / GravityOfPizza);
        Vector3 top = Vector3.Lerp(start, target, MathF.Min(1, rise / fall)) with { Y = start.Y + HeightOfThrow };
        float turn = 0;
        for (float time = Time.Delta; time < rise + fall; time += Time.Delta)
        {
            bool rises = time < rise;
            float share = rises ? time / rise : (time - rise) / fall;
            (Vector3 from, Vector3 to) = rises ? (start, top) : (top, target);
            // Out slows the rise and In speeds up the fall, as gravity does. From height 2 to the
            // ground it is at 2.75 halfway through the rise and at 2.25 halfway through the fall.
            Put(Vector3.Lerp(from, to,
                share) with
            { Y = float.Lerp(from.Y, to.Y, rises ? Easing.Quadratic.Out(share) : Easing.Quadratic.In(share)) },
                turn += Spin * Time.Delta, TiltOfPizza);
            yield return null;
        }

        prop.Transform.PlaySound("sfx_park_pizza_spins");

        // It ends with its front to the child.
        float end = MathF.Ceiling((turn + Spin * SecondsToSettle / 2) / 360) * 360 + 180;
        // Easing out starts at twice its mean speed, so half of Spin * SecondsToSettle, about 672
        // degrees, takes over the speed of the flight. Rounding then adds some: a turn of 1100
        // gives 1772, goes up to 1800, and 180 more make an end of 1980.
        for (float time = 0; time < SecondsToSettle; time += Time.Delta)
        {
            float share = Easing.Quadratic.Out(time / SecondsToSettle);
            Put(target, float.Lerp(turn, end, share), TiltOfPizza * (1 - share));
            yield return null;
        }

        // The loop stops short of a full share, so the last pose is set exactly.
        Put(target, end, 0);
        Announce(prop);

        // Tilted first, then turned about the upright axis, so the raised edge goes round with the
        // spin.
        void Put(Vector3 place, float degrees, float tilt) =>
            prop.Transform.SetPositionAndRotation(place, Rotations.FromEuler(0, degrees, 0) * Rotations.FromEuler(tilt, 0, 0));
    }

    private void DropBalloon()
    {
        MonoActor prop = balloonProp!.Spawn(balloonsGO!.Transform.Position, Rotations.FromEuler(0, 180, 0));
        HideLoot();
        Announce(prop);
    }

    /// <summary>From now on it is anybody's.</summary>
    private void Announce(MonoActor prop)
    {
        TakeIn(prop).Free();
        droppedProp.OnNext(prop);
    }

    private void HideLoot()
    {
        // The trait was added with the loot in DoStealManeuverAndHold and has to go with it.
        Loot.SetActive(false);
        cacklor!.RemoveTrait(holdingLeftHandUpTrait);
    }
}
