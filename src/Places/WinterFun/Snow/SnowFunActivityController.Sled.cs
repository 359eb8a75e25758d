/*
 * Handles the sled from the first tap to the end of its ride. A tap sends somebody to fetch it; a
 * holder on the hill peg sets it down there and takes a seat, and once it is full, or is pressed,
 * SledDownTheHill starts the ride. The coroutine moves the sled along slideAndTunnelSpline, the
 * same way the sliders without a sled take, and then lets the riders get off. IsSledding is true
 * for the length of the ride and keeps taps, drags and second starts out.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>The sled: carried up, set down, filled, and off.</content>
internal sealed partial class SnowFunActivityController
{
    /// <summary>
    /// Speed never drops below this on level ground, so the distance keeps growing and the ride
    /// comes to its end.
    /// </summary>
    private const float SlowestSled = 0.5f;
    /// <summary>
    /// BounceAside looks this far in front of the sled's own position.
    /// </summary>
    private const float NoseAhead = 1.2f;
    /// <summary>
    /// Time between the start of the jump and the moment sled and character change places.
    /// </summary>
    private const float SecondsToSetDown = 0.45f;

    private const float WithinReach = 1;

    [Required] public Sled? sled;
    [Required] public SnapPeg? sledParkPeg;

    public Sled Sled => sled!;

    /// <summary>It is under way.</summary>
    public bool IsSledding { get; private set; }

    public void SledDownTheHill()
    {
        if (!IsSledding)
        {
            HandleSlideDownTheHill(Sled.SceneObject);
            StartRoutine(SledDownTheHillThroughTunnelCoroutine());
        }
    }

    public void HandleSledTap()
    {
        if (IsSledding)
        {
            return;
        }

        // A tap on a sled in somebody's hand counts as a tap on its holder. On the hill peg
        // neither branch applies; there HandleSledPointerDown does the work.
        if (Sled.Peg is { IsHoldPeg: true } hand)
        {
            HandleCharacterTap(hand.GetInParents<Character>()!);
        }
        else if ((Sled.Peg == null || Sled.Peg == sledParkPeg) && TryGetClosestCharacter(Sled.Transform.Position, out Character? character))
        {
            ResetSnowball(character);
            character.GoAndGrabItem(Sled.SceneObject, () => character.ShowToChild(mainCam));
        }
    }

    public void HandleSledPointerDown()
    {
        if (Sled.Peg == hillSlideTopPeg)
        {
            SledDownTheHill();
        }
    }

    /// <summary>Let go of anywhere, it finds its way home.</summary>
    public void HandleSledDragEnd()
    {
        if (IsSledding)
        {
            return;
        }

        if (Sled.Peg is { IsHoldPeg: true } hand && hand.GetInParents<Character>() is { } character)
        {
            ResetSnowball(character);
            // Dropped by a holder on the hill, the sled is sat on at once; elsewhere a free holder
            // just shows it. A sled on some peg other than a hand stays put, and one without a peg
            // hops home.
            if (StandsOn(character, hillSlideTopPeg))
            {
                PutSledDownAndSitOnSled(character);
            }
            else if (IsFree(character))
            {
                character.ShowToChild(mainCam);
            }
        }
        else if (!Sled.ConnectivityAgent.AttachedPeg.Exists())
        {
            Sled.JumpOnPeg(sledParkPeg!, 0.5f);
        }
    }

    public void HandleCharacterAttachedToSled(Character character)
    {
        if (character.IsDragged)
        {
            return;
        }

        ResetSnowball(character);
        // Full means no seat is left or everybody is aboard: with two characters in the activity,
        // two riders are enough even if a third seat is empty.
        bool isFull = !Sled.TryGetClosestAvailablePeg(default, out _) || Sled.GetAttachedCharactersCount() >= activityCharacters.Count;
        if (Sled.Peg == hillSlideTopPeg && isFull)
        {
            // Goes through HandleSledPointerDown a frame later, which checks once more that the
            // sled is still on the hill.
            StartRoutine(Utils.DoNextFrame(HandleSledPointerDown));
        }
    }

    private void PutSledDownAndSitOnSled(Character character) => StartRoutine(PutSledDownAndSitOnSledCoroutine(character));

    private IEnumerator PutSledDownAndSitOnSledCoroutine(Character character)
    {
        Order order = character.BeginOrder();
        character.Animator.SetTrigger("JumpInstantly");
        yield return Wait.Seconds(SecondsToSetDown);
        // Much can change during the wait: a new order, a dragging finger, a lost sled or a lost
        // place. Any of these leaves everything as it is.
        if (!order.IsCurrent || character.IsDragged || character.ItemHoldPeg.AttachedObject != Sled.SceneObject
            || !StandsOn(character, hillSlideTopPeg))
        {
            yield break;
        }

        // The hill peg has to be empty before the sled can take it, and seats are looked for only
        // once the sled is in place.
        character.ConnectivityAgent.RemoveFromPeg();
        Sled.ConnectivityAgent.AttachToPeg(hillSlideTopPeg!);
        if (Sled.TryGetClosestAvailablePeg(character.Transform.Position, out SnapPeg? seat))
        {
            character.AttachToPeg(seat);
        }
        else
        {
            // No seat was free, so the character, now without a peg, has to come down by itself.
            character.ComeDown();
        }
    }

    private IEnumerator SledDownTheHillThroughTunnelCoroutine()
    {
        IsSledding = true;
        Sled.ConnectivityAgent.RemoveFromPeg(invokeHandlers: false);
        Sled.InputHandler.Enabled = false;
        // Kept from the start, so that those who leave during the ride also get their input back
        // at the end.
        Character[] riders = Sled.GetAttachedCharacters();
        for (int i = 0; i < riders.Length; i++)
        {
            Character rider = riders[i];
            rider.InputHandler.Enabled = false;
            After(i * 0.05f, rider.Celebrate);
        }

        Transform.PlaySound("sfx_Zbv_snow_skidding_02");
        float speed = 0;
        // Stops at the end of the way, or earlier if the sled gets attached to a peg.
        for (float distance = 0; distance < slideAndTunnelSpline.length
            && !Sled.ConnectivityAgent.AttachedPeg.Exists(); distance += speed * Time.Delta)
        {
            Ray way = slideAndTunnelSpline.GetRay(distance);
            // Downhill adds 20 per second up to 10; on the level 5 per second is lost. A frame of
            // 0.05 seconds takes 0 to 1 on the slope, and 10 to 9.75 on the flat.
            speed = way.Direction.Y < -0.02f
                ? MathF.Min(speed + SlideAcceleration * Time.Delta, SlideTopSpeed) : MathF.Max(speed - 5 * Time.Delta, SlowestSled);
            Sled.Transform.SetPositionAndRotation(AboveSnow(way.Origin), Rotations.Look(way.Direction));
            BounceAside(null, way.Origin + way.Direction * NoseAhead, way.Direction);
            Array.ForEach(riders, static rider => rider.ResetIdleTimeOut());
            yield return null;
        }

        IsSledding = false;
        Sled.InputHandler.Enabled = true;
        for (int i = 0; i < riders.Length; i++)
        {
            Character rider = riders[i];
            rider.InputHandler.Enabled = true;

            // Some may have been called to another area meanwhile.
            if (Sled.IsSledPeg(PegOf(rider)))
            {
                // Riders get off one after another, 0.15 seconds apart by their place.
                rider.DoAfter(i * 0.15f, () => GetOff(rider));
            }
        }
    }

    /// <summary>
    /// Called on each frame of a slide through the tunnel. The sled is picked up only if it lies
    /// about: not riding, dragged, on a peg or on its way to one, and with nobody on it.
    /// </summary>
    private void TakeSledAlong(Character slider)
    {
        ConnectivityAgent agent = Sled.ConnectivityAgent;
        bool isLeftLying = !IsSledding && !agent.IsDragged && !agent.AttachedPeg.Exists() && !agent.Link.IsOnItsWay
            && Sled.GetAttachedCharactersCount() == 0;
        if (isLeftLying && Vector3.Distance(Sled.Transform.Position, slider.Transform.Position) < WithinReach)
        {
            slider.HoldItem(Sled.SceneObject);
        }
    }

    private void GetOff(Character rider)
    {
        rider.Celebrate();
        rider.DoAfter(1.5f, () =>
        {
            // In a group of two the kid goes straight up again; otherwise the rider walks to a
            // floor mark and turns round.
            if (rider is Kid && activityCharacters.Count == 2)
            {
                GoToHillAndClimbUp(rider);
            }
            else
            {
                rider.GoToDestination(GetNextFloormarkPosition(), () => rider.TurnTo(Eye));
            }
        });
    }
}
