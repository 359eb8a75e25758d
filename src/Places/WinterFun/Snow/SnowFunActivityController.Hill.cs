/*
 * Brings characters to the top of the hill, seats them on the hill peg or on the sled waiting
 * there, and picks who climbs next. GoToHillAndClimbUp chooses a leap, a flight or a walk followed
 * by the climbing coroutine, and all three end in HandleCharacterClimbedUpTheHill, which makes
 * room on the peg if need be. HandleAttachedToHillPeg then reacts to whatever has arrived. A slide
 * comes back through HandleSlideDownTheHill, which rouses the onlookers and calls SendNextUp after
 * a pause, so the round goes on.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using quillory.prototyping_V2;
using Bezier = quillory.Bezier;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <content>The hill: up on foot, in a leap or in flight, and who goes next.</content>
internal sealed partial class SnowFunActivityController
{
    /// <summary>
    /// Seconds somebody may be neither free nor on a peg before LetNobodyStandOnHill steps in.
    /// </summary>
    private const float LongestStandOnHill = 1.5f;

    [Required] public SnapPeg? hillSlideTopPeg;

    /// <summary>
    /// Seconds each character has been left standing without a break. The entry falls back to 0 as
    /// soon as the character is free or on a peg.
    /// </summary>
    private readonly Dictionary<Character, float> characterAndTimeOnHillDictionary = [];
    /// <summary>
    /// One flag for all who climb on foot; leaps and flights don't set it. The climb sets it anew
    /// each frame, so if one climber's end clears it, another still climbing raises it again.
    /// SendNextUp reads it.
    /// </summary>
    private bool isCharacterGointUpTheHill;

    private Vector3 Top => hillSlideTopPeg!.AttachParent.Position;

    public void GoToHillAndClimbUp(Character character)
    {
        ResetSnowball(character);
        // With something in his hands Thudd can't leap and falls through to the walk below. Voltan
        // flies whatever he holds.
        if (character is Thudd thudd && !thudd.ItemHoldPeg.AttachedObject.Exists())
        {
            // Leap and flight land 0.35 to either side of the peg and 1 behind it along Z; OnHill
            // swaps in the height of the snow at that spot.
            thudd.SuperJumpToDestination(OnHill(Top + new Vector3(0.35f, 0, -1)), () => HandleCharacterClimbedUpTheHill(thudd));
            return;
        }

        if (character is Voltan voltan)
        {
            voltan.FlyToDestination(OnHill(Top + new Vector3(-0.35f, 0, -1)), () => HandleCharacterClimbedUpTheHill(voltan));
            return;
        }

        // A finger that leads somebody else keeps the picture.
        if (character is not Kid && !Stage.Get<Pointers>().IsAnyHeld)
        {
            dynamicCamera!.SetTargetTransform(character.Transform);
        }

        // The climb begins only once the foot of the hill is reached, since its curve is drawn
        // from wherever the character then stands.
        character.GoToDestination(FootOfHill(character), () => ClimbUpTheHill(character), 0);
    }

    public void ClimbUpTheHill(Character character)
    {
        // Done again here because the walk took time, and because this public method can also be
        // called without GoToHillAndClimbUp.
        ResetSnowball(character);
        StartRoutine(ClimbUpTheHillCoroutine(character));
    }

    /// <summary>
    /// An arriving sled calls up the kids who are free; an arriving character acts according to
    /// what it is and holds.
    /// </summary>
    public void HandleAttachedToHillPeg(SceneObject? item, SnapPeg snapPeg)
    {
        if (item == sled!.SceneObject)
        {
            foreach (Kid kid in kidCharacters)
            {
                if (IsFree(kid))
                {
                    GoToHillAndClimbUp(kid);
                }
            }

            return;
        }

        // Turns away null, things that are no character, and characters still being dragged.
        if (item?.Get<Character>() is not { IsDragged: false } character)
        {
            return;
        }

        if (character.ItemHoldPeg.AttachedObject == sled.SceneObject)
        {
            PutSledDownAndSitOnSled(character);
        }
        else if (character is Kid && activityCharacters.Count == 2)
        {
            // Once the hop up has come to its end.
            StartRoutine(Utils.DoNextFrame(() => HandleCharacterPointerDown(character)));
            // A kid in a group of two is treated as tapped one frame later, so nobody is asked to
            // watch.
            return;
        }
        else if (character is Starbrave { IsHoldingShield: false } starbrave)
        {
            starbrave.ProduceShield();
        }
        else
        {
            character.Animator.SetTrigger("AttractAttention_1");
        }

        LetOthersWatch(character);
    }

    /// <summary>The nearest one climbs up. If nobody can, whoever waits there goes down.</summary>
    public void HandleHillSlidePointerDown()
    {
        if (TryGetClosestCharacter(Top, out Character? character))
        {
            GoToHillAndClimbUp(character);
        }
        else if (hillSlideTopPeg!.AttachedObject.OrNull()?.Get<Character>() is { } waiting)
        {
            HandleCharacterPointerDown(waiting);
        }
        else if (sled!.Peg == hillSlideTopPeg)
        {
            // Nobody can climb and no character waits on the peg, but the sled does, so it leaves
            // with whoever sits on it.
            SledDownTheHill();
        }
    }

    private static Vector3 OnHill(Vector3 place) => place with { Y = SnowPlan.HeightAt(place.X, place.Z) };

    /// <summary>
    /// Gives a point on the ground 2 units from the top, on the side the character comes from.
    /// Heights are dropped first so that they don't shorten the horizontal way: with the top over
    /// (0, 0) and the character at x 6, z 8, the direction is (0.6, 0.8) and the foot lies at x
    /// 1.2, z 1.6.
    /// </summary>
    private Vector3 FootOfHill(Character character)
    {
        Vector3 top = Top with { Y = 0 };
        return top + ((character.Transform.Position - top) with { Y = 0 }).Normalized() * 2;
    }

    private IEnumerator ClimbUpTheHillCoroutine(Character character)
    {
        // The order tells whether this climb still counts; once something else takes over the
        // character, IsCurrent turns false and the loop lets go.
        Order order = character.BeginFlight();
        Vector3 from = character.Transform.Position;
        Vector3 ahead = ((Top - from) with { Y = 0 }).Normalized();
        Vector3 end = Top + new Vector3(-0.6f, 0, -1);
        // Sets off toward the top and arrives heading along +Z, because the third point lies one
        // unit before the end on that axis.
        var way = new Bezier(from, from + ahead, end - Vector3.UnitZ, end, 20);
        float duration = way.length / character.MaxWalkSpeed;
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            // GetRay wants a distance, not a share. A way 4 long at walking speed 2 takes 2
            // seconds, so after 0.5 seconds the point at distance 1 is used.
            Ray step = way.GetRay(elapsed / duration * way.length);
            character.IsInAir = true;
            // Looks halfway between the curve and the straight line to the hill, flattened so that
            // the body stays upright on the slope.
            character.Transform.SetPositionAndRotation(OnHill(step.Origin), Rotations.Look(((step.Direction with { Y = 0 }) + ahead).Normalized()));
            character.CurrentWalkSpeed = character.MaxWalkSpeed;
            character.ResetIdleTimeOut();
            isCharacterGointUpTheHill = true;
            yield return null;
        }

        // Cleared before the order is checked, so a broken-off climb doesn't keep SendNextUp
        // waiting.
        isCharacterGointUpTheHill = false;
        character.CurrentWalkSpeed = 0;
        if (!order.IsCurrent)
        {
            character.EndFlight(order);
            yield break;
        }

        HandleCharacterClimbedUpTheHill(character);
    }

    /// <summary>Whoever waits there makes room.</summary>
    private void HandleCharacterClimbedUpTheHill(Character character)
    {
        SceneObject? waiting = hillSlideTopPeg!.AttachedObject.OrNull();
        if (waiting == null || waiting == character.SceneObject)
        {
            JumpOnPegOrSlide(character, hillSlideTopPeg);
        }
        else if (waiting == sled!.SceneObject)
        {
            if (sled.TryGetClosestAvailablePeg(character.Transform.Position, out SnapPeg? seat))
            {
                JumpOnPegOrSlide(character, seat);
            }
            else
            {
                // The sled is full and has to leave before the peg is asked for: if the peg is
                // still taken, JumpOnPegOrSlide sends the newcomer down as well.
                SledDownTheHill();
                JumpOnPegOrSlide(character, hillSlideTopPeg);
            }
        }
        else if (waiting.Get<Character>() is { } other)
        {
            // Sliding takes the other one off the peg before it returns, so the peg can be free
            // for the next line.
            SlideDownTheHill(other);
            JumpOnPegOrSlide(character, hillSlideTopPeg);
        }
    }

    /// <summary>Somebody else may be in mid-hop onto that place.</summary>
    private void JumpOnPegOrSlide(Character character, SnapPeg peg)
    {
        if (peg.IsFreeFor(character.SceneObject))
        {
            character.JumpOnPeg(peg);
        }
        else
        {
            SlideDownTheHill(character);
        }
    }

    /// <summary>Anything may make somebody who has just come up forget why. There is no way down but to slide.</summary>
    private void LetNobodyStandOnHill()
    {
        for (int i = 0; i < activityCharacters.Count; i++)
        {
            Character character = activityCharacters[i];
            // Off all pegs and yet not free is what counts as left standing up here.
            bool isLeftStanding = IsOffPegs(character) && !IsFree(character);
            float seconds = isLeftStanding ? characterAndTimeOnHillDictionary.GetValueOrDefault(character) + Time.Delta : 0;
            characterAndTimeOnHillDictionary[character] = seconds;
            // The limit itself is still allowed: in steps of 0.5 seconds the sum goes 0.5, 1, 1.5,
            // and only 2 sets things going.
            if (seconds > LongestStandOnHill)
            {
                // Starts the count afresh, so another try comes only after the full time has run
                // again.
                characterAndTimeOnHillDictionary[character] = 0;
                HandleCharacterClimbedUpTheHill(character);
            }
        }
    }

    private void LetOthersWatch(Character climber)
    {
        for (int i = 0; i < activityCharacters.Count; i++)
        {
            Character watcher = activityCharacters[i];
            if (watcher == climber || !IsFree(watcher) || !watcher.IsIdle() || watcher.ItemHoldPeg.AttachedObject.Exists()
                || HasSnowball(watcher) || !IsNearHill(watcher))
            {
                continue;
            }

            // The wait follows the place in the list, so heads turn one after another: index 3
            // waits 0.6 seconds, even if those before it were skipped.
            watcher.DoAfter(i * 0.2f, () =>
            {
                watcher.LookingController.SetTemporaryObjectOfInterest(climber.HeadTransform, 5);
                if (climber is Kid)
                {
                    watcher.TurnTo(climber.Transform.Position, () => watcher.WaveAt(climber.HeadTransform));
                }
                else
                {
                    // For grown-ups the watcher gets a snowball ready, which
                    // HandleSlideDownTheHill may later have thrown at the slider.
                    watcher.TurnTo(Eye, () => MakeSnowball(watcher));
                }
            });
        }
    }

    private bool IsNearHill(Character character) => Vector3.Distance(character.Transform.Position, Top) < HillReach;

    /// <summary>Onlookers cheer, or throw at grown-ups; then the next one is sent up.</summary>
    private void HandleSlideDownTheHill(SceneObject sliding)
    {
        Character[] riders = sliding == sled!.SceneObject ? sled.GetAttachedCharacters() : [sliding.Get<Character>()!];
        // One kid among the riders is enough to spare them all. An empty sled gives null too, so
        // the onlookers cheer; otherwise the last rider is the target.
        Character? target = Array.Exists(riders, static rider => rider is Kid) ? null : riders.LastOrDefault();
        for (int i = 0; i < activityCharacters.Count; i++)
        {
            Character watcher = activityCharacters[i];
            if (!IsFree(watcher) || !watcher.IsIdle() || !IsNearHill(watcher))
            {
                continue;
            }

            watcher.LookingController.SetTemporaryObjectOfInterest(sliding.Transform, 5);
            if (target == null)
            {
                // Whoever holds a snowball keeps it and doesn't cheer.
                if (!HasSnowball(watcher))
                {
                    watcher.TurnTo(Top, watcher.Celebrate);
                }
            }
            else if (!watcher.ItemHoldPeg.AttachedObject.Exists())
            {
                // Turns to a spot on the −X side of the target, further off for later places in
                // the list: index 2 gives 2 * 0.5 + 2 = 3 units.
                watcher.TurnTo(target.Transform.Position - (i * 0.5f + 2) * Vector3.UnitX,
                    () => watcher.DoAfter(i * 0.15f, () => ThrowSnowballAtCharacter(watcher, target), interruptAICoroutine: false));
            }
        }

        After(1.5f, SendNextUp);
    }

    /// <summary>First whoever has the sled, and another one waits below.</summary>
    private void SendNextUp()
    {
        // Gives up while somebody climbs on foot, while a character holds the peg, or when nobody
        // is both free and idle. SendNextUp runs again after the next slide.
        if (isCharacterGointUpTheHill || hillSlideTopPeg!.AttachedObject.OrNull()?.Get<Character>() != null
            || !TryFindNextUp(null, out Character? next))
        {
            return;
        }

        GoToHillAndClimbUp(next);
        if (TryFindNextUp(next, out Character? queuing))
        {
            queuing.GoToDestination(FootOfHill(queuing), () => queuing.TurnTo(Top));
        }
    }

    /// <summary>Nobody whom a finger leads just now.</summary>
    private bool TryFindNextUp(Character? exceptionCharacter, [NotNullWhen(true)] out Character? next)
    {
        // False sorts before true, so whoever holds the sled wins over anyone nearer: (false, 25)
        // comes before (true, 1). Among equals the smaller squared distance decides, and an empty
        // choice gives null.
        next = activityCharacters.Where(character => character != exceptionCharacter && IsFree(character) && character.IsIdle())
            .MinBy(character => (character.ItemHoldPeg.AttachedObject != sled!.SceneObject,
                Vector3.DistanceSquared(character.Transform.Position, Top)));
        return next != null;
    }
}
