/*
 * Runs a snowball throw from choosing a target to the hit. ThrowAtSomebody picks the target and
 * starts a coroutine that waits until the ball has left the hand; Shoot then sends a pooled
 * Projectile, whose hit event comes back to HandleSnowballHit. Hits are counted there and steer
 * the next choice of target. FillSnowballPool must have run before the first shot. A throw belongs
 * to an order, and ends without a shot once that order is no longer current.
 */
using System.Collections;
using quillory;
using quillory.prototyping_V2;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <content>Snowball fights: everybody against everybody, and whoever was hit often is spared a little.</content>
internal sealed partial class SnowFunActivityController
{
    private const int SnowballCount = 10;
    private const float SecondsBetweenThrows = 1;
    /// <summary>
    /// Limit for the whole throw, making the ball included.
    /// </summary>
    private const float SecondsToThrow = 2.5f;
    /// <summary>
    /// Used twice: how near somebody must be to crowd a place, and how far from its middle a new
    /// spot may lie.
    /// </summary>
    private const float AreaSize = 2.72f;
    private const int MostTries = 100;
    private const float GiantSize = 2;

    /// <summary>A giant that comes down faster than this shakes the ground.</summary>
    private const float HeavyFall = -15;

    [Required] public Projectile? snowballPrefab;
    public Transform[] tacticalAreasRefs = [];

    /// <summary>The shield on Starbrave's arm.</summary>
    [Required] public SceneObject? starbravesCoverShieldGO;

    private readonly Projectile[] snowballProjectilePool = new Projectile[SnowballCount];
    /// <summary>
    /// Only those with an entry are counted; a hit never adds one. HitsOf gives 0 for the others.
    /// </summary>
    private readonly Dictionary<Character, int> charactersAndSnowBallHitsDictionary = [];
    /// <summary>
    /// Overwritten when a ball is used again, so it names the latest thrower.
    /// </summary>
    private readonly Dictionary<Projectile, Character> projectileAndOwnerDictionary = [];
    private readonly Dictionary<Character, float> characterAndLastThrowTimeDictionary = [];
    private int snowballProjectilePointer;

    public int HitsOf(Character character) => charactersAndSnowBallHitsDictionary.GetValueOrDefault(character);

    /// <summary>
    /// The time is noted at the start, so a throw that is broken off also counts for the pause
    /// between throws.
    /// </summary>
    public void ThrowSnowballAtCharacter(Character thrower, Character target)
    {
        characterAndLastThrowTimeDictionary[thrower] = Time.Now;
        StartRoutine(ThrowSnowballAtCharacterCoroutine(thrower, target, thrower.BeginOrder()));
    }

    private static void ResetSnowball(Character character) => character.Get<SnowballHand>()?.Reset();

    private static bool HasSnowball(Character character) => character.Get<SnowballHand>() is { HasSnowball: true };

    /// <summary>
    /// Only starts the animation, and only with empty hands. The ball is there once HasSnowball
    /// says so, which the throwing coroutine asks each frame.
    /// </summary>
    private static void MakeSnowball(Character character)
    {
        if (!character.ItemHoldPeg.AttachedObject.Exists())
        {
            character.Animator.SetTrigger(character is Thudd ? "Snowball_Make_Giant" : "Snowball_Make");
            character.Transform.PlaySound("sfx_Zbv_snowBall_pickUp_01");
        }
    }

    private void ThrowAtSomebody(Character thrower)
    {
        // Whoever never threw counts as having thrown infinitely long ago, and may begin at once.
        if (Time.Now - characterAndLastThrowTimeDictionary.GetValueOrDefault(thrower, float.NegativeInfinity) < SecondsBetweenThrows)
        {
            return;
        }

        if (!PickSnowballThrowTargetHero(thrower.Transform.Position, out Character? target, thrower))
        {
            GoToHillAndClimbUp(thrower);
            return;
        }

        ThrowSnowballAtCharacter(thrower, target);
        thrower.DoAfter(SecondsBetweenThrows,
            () => thrower.GoToDestination(EvaluateNewTacticalPosition(thrower, target), () => thrower.TurnTo(Eye, () =>
        {
            MakeSnowball(thrower);
            if (StandsOn(target, hillSlideTopPeg))
            {
                thrower.DoAfter(1, () => thrower.TurnTo(target.Transform.Position));
            }
        }), 0), interruptAICoroutine: false);
    }

    private void FillSnowballPool()
    {
        for (int i = 0; i < SnowballCount; i++)
        {
            Projectile snowball = snowballPrefab!.Spawn();
            // Subscribed once per ball; throwing it again must not add another listener.
            snowball.OnHitEvent.Listen(it => HandleSnowballHit(it.Hit, it.Snowball));
            snowball.SceneObject.SetActive(false);
            snowballProjectilePool[i] = snowball;
        }
    }

    private IEnumerator ThrowSnowballAtCharacterCoroutine(Character thrower, Character target, Order order)
    {
        thrower.Transform.PlaySound(EffortOf(thrower));
        if (!HasSnowball(thrower))
        {
            MakeSnowball(thrower);
        }

        // The thrower must be a Snowballer, or the cast fails.
        Transform ball = ((Snowballer)thrower).SnowballInHandGO.Transform;
        float turnVelocity = 0;
        bool isThrown = false;
        Vector3 from = ball.Position;
        float size = thrower is Thudd ? GiantSize + 0.2f : 1;
        // Ends early only when the throw was triggered and the hand is empty. An empty hand before
        // that just means the ball isn't made yet.
        for (float elapsed = 0; elapsed < SecondsToThrow && !(isThrown && !HasSnowball(thrower)); elapsed += Time.Delta)
        {
            if (!order.IsCurrent || thrower.IsInAir || thrower.IsDragged)
            {
                yield break;
            }

            if (HasSnowball(thrower) && !isThrown)
            {
                isThrown = true;
                thrower.Animator.SetTrigger("Snowball_Throw");
            }

            // On a peg the peg decides the direction, so only those on the ground turn to follow
            // the target.
            if (!thrower.ConnectivityAgent.AttachedPeg.Exists())
            {
                Vector3 way = (target.Transform.Position - thrower.Transform.Position) with { Y = 0 };
                thrower.Transform.Rotation =
                    Utils.SmoothDampRotation(thrower.Transform.Rotation,
                        Rotations.Look(way.LengthSquared() < Vectors.EqualSquared ? thrower.Transform.Forward : way),
                        ref turnVelocity, 0.1f);
            }

            // Taken before the wait, so after the loop it still holds where the ball was on the
            // last pass, before the hand was found empty.
            from = ball.Position;
            yield return null;
        }

        // If time ran out with the ball still in the hand, nothing flies.
        if (isThrown && !HasSnowball(thrower))
        {
            Shoot(thrower, target, from, size);
        }
    }

    private void Shoot(Character thrower, Character target, Vector3 from, float size)
    {
        // Aims half a second ahead of the target, with its speed capped at 6. At speed 8 that
        // leads by 3, not 4.
        Vector3 ahead = target.Velocity.Length() > 6 ? target.Velocity.Normalized() * 6 : target.Velocity;
        Vector3 aim = target.HeadTransform.Position - 0.3f * Vector3.UnitY + 0.5f * ahead;
        var arc = new JumpCurve(from, aim with { Y = MathF.Max(1.2f, aim.Y) }, 0.5f * size);
        // The point on the arc after a tenth of a second. Its distance from the start times 10 is
        // the starting velocity, which is then varied from 0.9 to 1.2 times. A gravity of 4 * 9.8
        // = 39.2 in flight stays close to the 40 used here.
        Vector3 soon = arc.Evaluate(0.1f / arc.CalculateTotalJumpDuration(40));
        // Goes round the pool: after 9 comes 0. The eleventh throw takes the first ball again,
        // even in flight, and Projectile then drops the old flight.
        snowballProjectilePointer = (snowballProjectilePointer + 1) % SnowballCount;
        Projectile snowball = snowballProjectilePool[snowballProjectilePointer];
        thrower.Transform.PlaySound("sfx_Zbv_whoosh_swish_small_02");
        snowball.Transform.LocalScale = new Vector3(size);
        // Must be noted before the ball flies, since the hit handler looks up the thrower here.
        projectileAndOwnerDictionary[snowball] = thrower;
        snowball.Shoot(from, (soon - from) * (10 * Rng.Range(0.9f, 1.2f)), 4, thrower.Get<Collider>());
        (target as ICanHandleBeingShotAt)?.HanldeBeingShotAt(thrower, snowball);
    }

    private void HandleSnowballHit(Collider hit, Projectile snowball)
    {
        Vector3 place = snowball.Transform.Position;
        Vector3 way = snowball.Velocity.Normalized();
        float size = snowball.Transform.LocalScale.X;
        VisualEffects.Instance?.DoSnowHitParticles(place, Rotations.Look((Vector3.UnitZ + 3 * way) / 4), 20, size * 2);
        snowball.Transform.PlaySound("sfx_Zbv_snowball_hit_impact_01");
        // Of the sizes thrown, only Thudd's 2.2 is above 2; the others are 1.
        if (size > GiantSize)
        {
            VisualEffects.Instance?.DoDustRingExplosion(place + 0.5f * way, way, 7, 1);
            snowball.Transform.PlaySound("sfx_Zbv_land_in_snow_01");
            if (snowball.Velocity.Y < HeavyFall)
            {
                VisualEffects.Instance?.ShakeCamera(0.2f, 1);
                snowball.Transform.PlaySound("sfx_Zbv_heavy_snow_jump_01");
            }
        }

        Character? thrower = projectileAndOwnerDictionary.GetValueOrDefault(snowball).OrNull();
        // Snow, scenery and the thrower himself get the particles and the sound, but no hit.
        if (hit.GetInParents<Character>() is not { } target || target == thrower)
        {
            return;
        }

        // A raised shield ends it here: no count, no stagger, no laugh.
        if (target is Starbrave { IsHoldingShield: true, IsInAir: false } hero && starbravesCoverShieldGO!.ActiveInHierarchy)
        {
            hero.HanldeShieldDeflectedSnowBall();
            return;
        }

        // Whoever only passes by isn't counted.
        if (charactersAndSnowBallHitsDictionary.TryGetValue(target, out int hits))
        {
            charactersAndSnowBallHitsDictionary[target] = hits + 1;
        }

        ReceiveSnowball(target, way);
        thrower?.Transform.PlaySound(LaughOf(thrower));
    }

    private void ReceiveSnowball(Character target, Vector3 way)
    {
        // Comes before the check below, so even somebody in the air or on a finger loses his ball.
        ResetSnowball(target);
        if (target.IsInAir || target.IsDragged)
        {
            return;
        }

        bool isOnSled = sled!.IsSledPeg(PegOf(target));
        // Riders keep the sled's direction. A ball from straight above has no level direction to
        // turn to, so that is left out too.
        if (!isOnSled && (way with { Y = 0 }).LengthSquared() > Vectors.EqualSquared)
        {
            target.Transform.Rotation = Rotations.Look(-way with { Y = 0 });
        }

        int luck = Rng.Range(0, 3);
        // Nobody staggers on the sled. With luck 0 somebody on the ground plays "Land" but a rider
        // "ReceiveHit"; Starbrave on the ground plays "Land" whatever the luck.
        bool isStaggering = !isOnSled && (luck == 0 || target is Starbrave);
        target.Animator.SetTrigger(isStaggering ? "Land" : luck == 1 ? "Shake" : "ReceiveHit");
        target.Transform.PlaySound(OofOf(target));
    }

    private Vector3 EvaluateNewTacticalPosition(Character thrower, Character target)
    {
        // Half of all, rounded up: with five characters, a place with three others near is full.
        int crowd = (activityCharacters.Count + 1) / 2;
        // Of the places that aren't full, the one farthest from the target. If all are full, the
        // thrower looks around where he stands.
        Vector3 area = tacticalAreasRefs.Select(static it => it.Position)
            .Where(place => activityCharacters.Count(other => other != thrower
                && Vector3.Distance(other.Transform.Position, place) < AreaSize) < crowd)
            .DefaultIfEmpty(thrower.Transform.Position)
            .MaxBy(place => Vector3.DistanceSquared(place, target.Transform.Position));
        // Tries random spots until one is at least 1 away from everybody else. After 100 failures
        // the thrower stays put, so a crowd can't hang the game.
        for (int i = 0; i < MostTries; i++)
        {
            Vector3 place = area + AreaSize * (Rng.InBall() with { Y = 0 });
            if (!activityCharacters.Exists(other => other != thrower && Vector3.Distance(other.Transform.Position, place) < 1))
            {
                return place;
            }
        }

        return thrower.Transform.Position;
    }

    /// <summary>
    /// Whoever isn't named gets the common voice, children included.
    /// </summary>
    private static string EffortOf(Character character) => character switch
    {
        Starbrave => "vo_Zbv_starbrave_ugh_effort_exertion_1",
        Thudd => "vo_Zbv_thudd_effort_throw",
        Voltan => "vo_Zbv_voltan_effort_01",
        _ => "vo_Zbv_character_effort_common_01",
    };

    /// <summary>
    /// Unlike the other two voices, this one has a sound of its own for children.
    /// </summary>
    private static string OofOf(Character character) => character switch
    {
        Starbrave => "vo_Zbv_starbrave_Ugh_1",
        Thudd => "vo_Zbv_thudd_angry_short",
        Voltan => "vo_Zbv_voltan_oof_01",
        Kid => "vo_Zbv_boy_oof",
        _ => "vo_Zbv_character_oof",
    };

    private static string LaughOf(Character character) => character switch
    {
        Starbrave => "vo_Zbv_starbrave_Haha_1",
        Thudd => "vo_Zbv_thudd_giggle",
        Voltan => "vo_Zbv_voltan_giggle_01",
        _ => "vo_Zbv_character_laugh",
    };
}
