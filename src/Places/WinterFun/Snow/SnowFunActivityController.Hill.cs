using System.Collections;
using System.Diagnostics.CodeAnalysis;
using quillory;
using quillory.prototyping_V2;
using Bezier = quillory.Bezier;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <content>The hill: up on foot, in a leap or in flight; down through the tunnel, or over the jump and head first into the snow.</content>
internal sealed partial class SnowFunActivityController
{
    private const float SlideFrom = 0.5f;
    private const float SlideAcceleration = 20;
    private const float SlideTopSpeed = 10;
    private const float SlowestSlide = 3;
    private const float SecondsBetweenCrashes = 5;
    private const float InTheWay = 1;
    private const float SecondsHeadFirst = 0.67f;
    private const float SecondsOfStruggle = 0.67f;
    private const float LegsAreLong = 2;
    private const float LongestStandOnHill = 1.5f;

    [Required] public SnapPeg? hillSlideTopPeg;
    public BezierNode[] slideAndJumpPathNodes = [];
    public BezierNode[] slideAndTunnelPathNodes = [];

    /// <summary>Where somebody sticks in the snow, upside down.</summary>
    [Required] public Transform? stuckInSnowPeg;

    private BezierSpline slideAndJumpSpline = new();
    private BezierSpline slideAndTunnelSpline = new();
    private readonly Dictionary<Character, float> characterAndTimeOnHillDictionary = [];
    private bool isCharacterGointUpTheHill;
    private int shieldTtrickAlternator = 1;
    private float timeOfLastCrash = float.NegativeInfinity;

    private Vector3 Top => hillSlideTopPeg!.AttachParent.Position;

    public void GoToHillAndClimbUp(Character character)
    {
        ResetSnowball(character);
        if (character is Thudd thudd && !thudd.ItemHoldPeg.AttachedObject.Exists())
        {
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

        character.GoToDestination(FootOfHill(character), () => ClimbUpTheHill(character), 0);
    }

    public void ClimbUpTheHill(Character character)
    {
        ResetSnowball(character);
        StartRoutine(ClimbUpTheHillCoroutine(character));
    }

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
            SledDownTheHill();
        }
    }

    public void SlideDownTheHill(Character character)
    {
        HandleSlideDownTheHill(character.SceneObject);
        character.ConnectivityAgent.RemoveFromPeg();
        ResetSnowball(character);
        if (character is Starbrave starbrave)
        {
            if (shieldTtrickAlternator == 1 || !starbrave.IsHoldingShield)
            {
                starbrave.OnShield();
            }
            else
            {
                starbrave.ThrowShield();
            }

            shieldTtrickAlternator *= -1;
        }
        else if (Rng.Range(0, 2) == 0 && Time.Now - timeOfLastCrash > SecondsBetweenCrashes && activityCharacters.Count > 2)
        {
            timeOfLastCrash = Time.Now;
            StartRoutine(BumSlideDownTheHillJumpAndCrashCoroutine(character));
            return;
        }

        StartRoutine(BumSlideDownTheHillThroughTunnelCoroutine(character));
    }

    /// <summary>Ways are a little shorter than the hill is round.</summary>
    private static Vector3 AboveSnow(Vector3 place) => place with { Y = MathF.Max(place.Y, SnowPlan.HeightAt(place.X, place.Z) + 0.05f) };

    private static Vector3 OnHill(Vector3 place) => place with { Y = SnowPlan.HeightAt(place.X, place.Z) };

    private Vector3 FootOfHill(Character character)
    {
        Vector3 top = Top with { Y = 0 };
        return top + ((character.Transform.Position - top) with { Y = 0 }).Normalized() * 2;
    }

    private IEnumerator ClimbUpTheHillCoroutine(Character character)
    {
        Order order = character.BeginFlight();
        Vector3 from = character.Transform.Position;
        Vector3 ahead = ((Top - from) with { Y = 0 }).Normalized();
        Vector3 end = Top + new Vector3(-0.6f, 0, -1);
        var way = new Bezier(from, from + ahead, end - Vector3.UnitZ, end, 20);
        float duration = way.length / character.MaxWalkSpeed;
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            Ray step = way.GetRay(elapsed / duration * way.length);
            character.IsInAir = true;
            character.Transform.SetPositionAndRotation(OnHill(step.Origin), Rotations.Look(((step.Direction with { Y = 0 }) + ahead).Normalized()));
            character.CurrentWalkSpeed = character.MaxWalkSpeed;
            character.ResetIdleTimeOut();
            isCharacterGointUpTheHill = true;
            yield return null;
        }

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
                SledDownTheHill();
                JumpOnPegOrSlide(character, hillSlideTopPeg);
            }
        }
        else if (waiting.Get<Character>() is { } other)
        {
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
            bool isLeftStanding = IsOffPegs(character) && !IsFree(character);
            float seconds = isLeftStanding ? characterAndTimeOnHillDictionary.GetValueOrDefault(character) + Time.Delta : 0;
            characterAndTimeOnHillDictionary[character] = seconds;
            if (seconds > LongestStandOnHill)
            {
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
            if (watcher == climber || !IsFree(watcher) || !watcher.IsIdle() || watcher.ItemHoldPeg.AttachedObject.Exists() || HasSnowball(watcher) || !IsNearHill(watcher))
            {
                continue;
            }

            watcher.DoAfter(i * 0.2f, () =>
            {
                watcher.LookingController.SetTemporaryObjectOfInterest(climber.HeadTransform, 5);
                if (climber is Kid)
                {
                    watcher.TurnTo(climber.Transform.Position, () => watcher.WaveAt(climber.HeadTransform));
                }
                else
                {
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
                if (!HasSnowball(watcher))
                {
                    watcher.TurnTo(Top, watcher.Celebrate);
                }
            }
            else if (!watcher.ItemHoldPeg.AttachedObject.Exists())
            {
                watcher.TurnTo(target.Transform.Position - (i * 0.5f + 2) * Vector3.UnitX, () => watcher.DoAfter(i * 0.15f, () => ThrowSnowballAtCharacter(watcher, target), interruptAICoroutine: false));
            }
        }

        After(1.5f, SendNextUp);
    }

    /// <summary>First whoever has the sled, and another one waits below.</summary>
    private void SendNextUp()
    {
        if (isCharacterGointUpTheHill || hillSlideTopPeg!.AttachedObject.OrNull()?.Get<Character>() != null || !TryFindNextUp(null, out Character? next))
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
        next = activityCharacters.Where(character => character != exceptionCharacter && IsFree(character) && character.IsIdle())
            .MinBy(character => (character.ItemHoldPeg.AttachedObject != sled!.SceneObject, Vector3.DistanceSquared(character.Transform.Position, Top)));
        return next != null;
    }

    private IEnumerator BumSlideDownTheHillThroughTunnelCoroutine(Character slidingCharacter)
    {
        Order order = slidingCharacter.BeginFlight();
        yield return HopOntoSlide(slidingCharacter, order, slideAndTunnelSpline);
        bool isOnShield = slidingCharacter is Starbrave { IsHoldingShield: true };
        float turns = isOnShield ? (Rng.Range(0, 2) == 0 ? -2 : 2) : 0;
        float topSpeed = isOnShield ? 8 : SlideTopSpeed;
        float speed = 1;
        if (order.IsCurrent)
        {
            slidingCharacter.Animator.SetTrigger("Laugh");
            Transform.PlaySound("sfx_Zbv_snow_skidding_02");
        }

        for (float distance = SlideFrom; distance < slideAndTunnelSpline.length && order.IsCurrent; distance += speed * Time.Delta)
        {
            Ray way = slideAndTunnelSpline.GetRay(distance);
            speed = way.Direction.Y < -0.02f ? MathF.Min(speed + SlideAcceleration * Time.Delta, topSpeed) : MathF.Max(speed - 5 * Time.Delta, SlowestSlide);
            Quaternion turn = Rotations.Look(way.Direction) * Rotations.About(Vector3.UnitY, turns * 360 * distance / slideAndTunnelSpline.length);
            Ride(slidingCharacter, way.Origin, turn);
            TakeSledAlong(slidingCharacter);
            BounceAside(slidingCharacter, slidingCharacter.Transform.Position, way.Direction);
            yield return null;
        }

        StopRiding(slidingCharacter);
        (slidingCharacter as Starbrave)?.HideShield();
        slidingCharacter.InputHandler.Enabled = true;
        if (!order.IsCurrent)
        {
            slidingCharacter.EndFlight(order);
            yield break;
        }

        slidingCharacter.StandAt(slidingCharacter.Transform.Position with { Y = 0 });
        slidingCharacter.Celebrate();
        slidingCharacter.DoAfter(1.5f, () => GoOn(slidingCharacter));
    }

    private IEnumerator HopOntoSlide(Character character, Order order, BezierSpline slide)
    {
        character.ResetIdleTimeOut();
        character.Animator.SetTrigger("JumpInstantly");
        character.InputHandler.Enabled = false;
        Ray start = slide.GetRay(SlideFrom);
        var arc = new JumpCurve(character.Transform.Position, start.Origin, 0.33f);
        float duration = arc.CalculateTotalJumpDuration(20);
        (Quaternion from, Quaternion to) = (character.Transform.Rotation, Rotations.Look(start.Direction));
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            character.IsInAir = true;
            character.Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(from, to, share));
            character.Animator.SetBool("isSitting", share > 0.67f);
            yield return null;
        }
    }

    private static void Ride(Character character, Vector3 place, Quaternion turn)
    {
        character.IsInAir = true;
        character.Animator.SetBool("isSitting", true);
        character.Animator.SetBool("isHoldingItem", true);
        character.ResetIdleTimeOut();
        character.Transform.SetPositionAndRotation(AboveSnow(place), turn);
    }

    private static void StopRiding(Character character)
    {
        character.Animator.SetBool("isSitting", false);
        character.Animator.SetBool("isHoldingItem", character.ItemHoldPeg.AttachedObject.Exists());
    }

    /// <summary>Mind your toes!</summary>
    private void BounceAside(Character? slider, Vector3 nose, Vector3 way)
    {
        if (activityCharacters.Count <= 2)
        {
            return;
        }

        Vector3 ahead = (way with { Y = 0 }).Normalized();
        foreach (Character other in activityCharacters)
        {
            Vector3 away = other.Transform.Position - nose;
            if (other != slider && IsFree(other) && away.Length() < InTheWay && Vector3.Dot(away, ahead) > 0)
            {
                Vector3 aside = other.Transform.Position + ahead - Vector3.UnitZ;
                other.BounceBack(Stage.Get<NavigationWorld>().TryFindNearest(aside, 10, out Vector3 ground) ? ground : aside, other.Celebrate);
            }
        }
    }

    /// <summary>Grown-ups slap hands with somebody. Whoever has the sled wants to go again.</summary>
    private void GoOn(Character character)
    {
        if (character.ItemHoldPeg.AttachedObject.Exists())
        {
            character.GoToDestination(queueWithSledFloormark!.Position, () =>
            {
                if (character is Kid)
                {
                    GoToHillAndClimbUp(character);
                }
            });
        }
        else if (character is WinterHero && TryGetClosestCharacter(character.Transform.Position, out Character? friend, character) && friend.IsIdle())
        {
            character.GoAndHiFiveOtherBrickling(friend, () =>
            {
                character.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                character.TurnTo(Eye);
            });
        }
        else
        {
            character.GoToDestination(GetNextFloormarkPosition(), () => character.TurnTo(Eye));
        }
    }

    private IEnumerator BumSlideDownTheHillJumpAndCrashCoroutine(Character character)
    {
        Order order = character.BeginFlight();
        yield return HopOntoSlide(character, order, slideAndJumpSpline);
        if (order.IsCurrent)
        {
            character.Animator.SetTrigger("Laugh");
            Transform.PlaySound("sfx_Zbv_snow_skidding_01");
        }

        float speed = 1;
        for (float distance = SlideFrom; distance < slideAndJumpSpline.length && order.IsCurrent; distance += speed * Time.Delta)
        {
            speed += SlideAcceleration * Time.Delta;
            Ray way = slideAndJumpSpline.GetRay(distance);
            Ride(character, way.Origin, Rotations.Look(way.Direction));
            yield return null;
        }

        StopRiding(character);
        Transform snow = stuckInSnowPeg!;
        yield return FlipOver(character, order, snow);
        if (order.IsCurrent)
        {
            character.Transform.SetPositionAndRotation(snow.Position, snow.Rotation);
            character.Transform.PlaySound("sfx_Zbv_land_in_snow_01");
            character.Transform.PlaySound("sfx_Zbv_snowPuff_01");
            After(0.3f, () => character.Transform.PlaySound(OofOf(character)));
            Vector3 hole = snow.Position with { Y = 0.2f };
            VisualEffects.Instance?.DoSnowHitParticles(hole, Rotations.Look(Vector3.UnitY - Vector3.UnitZ), 10, 2);
            VisualEffects.Instance?.DoDustRingExplosion(hole, Vector3.UnitY, 7, 1);
        }

        character.Animator.SetFloat("fallAnimSpeed", 0);
        yield return KickInAir(character, order, SecondsHeadFirst, static _ => 0);
        yield return KickInAir(character, order, SecondsOfStruggle, static share => 1 + share);
        yield return PullOutOfSnow(character, order, snow);
        character.Animator.SetBool("isFalling", false);
        character.Animator.SetFloat("fallAnimSpeed", 1);
        character.InputHandler.Enabled = true;
        if (!order.IsCurrent)
        {
            character.Transform.Rotation = Rotations.Look((character.Transform.Forward with { Y = 0 }).LengthSquared() > Vectors.EqualSquared ? character.Transform.Forward with { Y = 0 } : -Vector3.UnitZ);
            character.EndFlight(order);
            yield break;
        }

        character.StandAt(character.Transform.Position);
        character.Land();
        character.DoAfter(1, () => character.Animator.SetTrigger("Shake"));
    }

    private static IEnumerator KickInAir(Character character, Order order, float seconds, Func<float, float> speed)
    {
        for (float elapsed = 0; elapsed < seconds && order.IsCurrent; elapsed += Time.Delta)
        {
            character.IsInAir = true;
            character.Animator.SetBool("isFalling", true);
            character.Animator.SetFloat("fallAnimSpeed", speed(elapsed / seconds));
            character.ResetIdleTimeOut();
            yield return null;
        }
    }

    /// <summary>Turns over in a low arc onto its feet, and the snow flies.</summary>
    private IEnumerator PullOutOfSnow(Character character, Order order, Transform snow)
    {
        (Vector3 from, Quaternion turn) = (character.Transform.Position, character.Transform.Rotation);
        Vector3 target = (from - LegsAreLong * character.Transform.Up) with { Y = 0 };
        target = Stage.Get<NavigationWorld>().TryFindNearest(target, 5, out Vector3 ground) ? ground : target;
        Vector3 back = (from - target) with { Y = 0 };
        Quaternion upright = Rotations.Look(back.LengthSquared() < Vectors.EqualSquared ? -Vector3.UnitZ : back);
        var arc = new JumpCurve(from, target, 0.05f);
        float duration = arc.CalculateTotalJumpDuration(30);
        After(0.07f, () => VisualEffects.Instance?.DoSnowHitParticles(snow.Position + new Vector3(-0.4f, 0.4f, 0), Rotations.Look(-Vector3.UnitZ - snow.Up), 15, 2));
        return KickInAir(character, order, duration, share =>
        {
            character.Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(turn, upright, Easing.Quadratic.Out(share)));
            return 2 * Easing.Quadratic.In(share);
        });
    }

    private IEnumerator FlipOver(Character character, Order order, Transform snow)
    {
        (Vector3 from, Quaternion turn) = (character.Transform.Position, character.Transform.Rotation);
        var arc = new JumpCurve(from, snow.Position, 1.3f);
        float duration = arc.CalculateTotalJumpDuration(20);
        character.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
        for (float elapsed = Time.Delta; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            character.IsInAir = true;
            character.Animator.SetBool("isFalling", true);
            character.Animator.SetFloat("fallAnimSpeed", 2);
            character.Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(turn, snow.Rotation, share) * Rotations.About(Vector3.UnitX, -720 * share));
            yield return null;
        }
    }
}
