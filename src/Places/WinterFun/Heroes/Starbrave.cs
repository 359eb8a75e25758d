/*
 * Steers a hero whose shield is put away, held or flying. TakeShield brings it out for boredom,
 * cover or sliding, and HideShield puts it away when he needs his hand. ThrowShield waits until
 * the held shield is shown, then ShieldThrown passes it to ShieldFlight with Catch as the
 * callback. IsHoldingShield, isAboutToThrow and the active state of flyingShield tell these states
 * apart, so a change to one has to fit the other two. Snowballs come in through HanldeBeingShotAt,
 * and SeeSnowballComing decides whether he covers.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Hides behind his shield from snowballs, and throws it when he is bored.</summary>
internal sealed class Starbrave : WinterHero, IShieldBearer
{
    /// <summary>After he has teased somebody he forgets to cover.</summary>
    private const float SecondsOfMockery = 4;
    private const float LongWay = 5;
    private const float SecondsOfHop = 0.5f;

    /// <summary>With the shield on his arm he is bored sooner.</summary>
    private const float Impatience = -5;

    public float weight = 1;

    /// <summary>The shield while it is in the air; hidden else.</summary>
    [Required] public SceneObject? flyingShield;

    /// <summary>The shield on his arm. Shown while he has it there.</summary>
    [Required] public SceneObject? heldShieldTransform_Ref;

    /// <summary>From the beginning of the throw until the shield leaves his hand.</summary>
    public float secondsToRelease = 0.5f;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    /// <summary>
    /// Infinitely long ago, so that he covers from the very first snowball.
    /// </summary>
    private float lastTimeOfProvoke = float.NegativeInfinity;
    /// <summary>
    /// A throw was asked for but hasn't begun. Setting it to false calls the throw off, which is
    /// how HideShield stops the waiting routine.
    /// </summary>
    private bool isAboutToThrow;

    /// <summary>The one of the running stage.</summary>
    public static Starbrave? Instance => OneOfAKind<Starbrave>.Instance;

    public float Weight => weight;

    public Transform FlyingShield => flyingShield!.Transform;

    public bool HasShield => true;

    /// <summary>
    /// True from the moment the animation is triggered, which can be before the shield is seen on
    /// his arm; a throw therefore waits for the object itself.
    /// </summary>
    public bool IsHoldingShield { get; private set; }

    protected override IReadOnlyList<string> Songs { get; } = ["vo_Zbv_starbrave_dum_bam_busy_1", "vo_Zbv_starbrave_dum_de_dum_idle_1"];

    private bool IsShieldFlying => flyingShield!.ActiveSelf;

    public override void HandleIdleTimeOut()
    {
        bool isFree = !ItemHoldPeg.AttachedObject.Exists() && !IsHoldingShield && !IsShieldFlying && !Animator.GetBool("isSitting") && !IsInAir;
        if (isFree && Utils.IsVisibleByCamera(Transform.Position, mainCam))
        {
            ProduceShield();
            // Returns without the base's idle behaviour. At the next time out he holds the shield,
            // so isFree is false and the base has its turn.
            ResetIdleTimeOut(Impatience);
            return;
        }

        base.HandleIdleTimeOut();
    }

    public override void GoAndGrabItem(SceneObject item, Action? callback = null, float minRunningDistance = 0.5f)
    {
        base.GoAndGrabItem(item, callback, minRunningDistance);
        // The hand is needed for the item. This also calls off a throw that is still waiting.
        HideShield();
        bool isFar = Vector3.Distance(item.Transform.Position, Transform.Position) > LongWay;
        // Sings on about half of the long ways, and only if the song's group is found and silent;
        // the pattern fails on null too.
        if (Rng.Range(0, 2) == 0 && isFar && Stage.Get<SoundSystem>().FindGroup(Songs[0]) is { IsPlaying: false })
        {
            DoVO(Songs[0]);
        }
    }

    public override void JumpTo(Vector3 target, Action? callback = null, float jumpHeightMultiplier = 1)
    {
        base.JumpTo(target, callback, jumpHeightMultiplier);
        DoVO("vo_Zbv_starbrave_hop_effort_1");
    }

    public override void JumpOnPeg(SnapPeg peg, Action? callback = null, float jumpDuration = 0.5f)
    {
        // A hop onto a peg takes SecondsOfHop, whatever duration the caller gives.
        base.JumpOnPeg(peg, callback, SecondsOfHop);
        DoVO("vo_Zbv_starbrave_hop_effort_1");
    }

    public override void ItemAttachedToHoldPeg(SceneObject? item, SnapPeg peg)
    {
        base.ItemAttachedToHoldPeg(item, peg);
        HideShield();
    }

    public override void NegativeReaction()
    {
        base.NegativeReaction();
        DoVO("vo_Zbv_starbrave_Ugh_1");
    }

    public override void ValorixAt(Vector3 point)
    {
        base.ValorixAt(point);
        DoVO("vo_Zbv_starbrave_Waow_1");
    }

    public void ProduceShield() => TakeShield("ProduceShield", isForPose: false);

    public void CoverWithShield() => TakeShield("CoverWithShield", isForPose: true);

    /// <summary>For who wants to slide on it.</summary>
    public void OnShield() => TakeShield("OnShield", isForPose: true);

    public void HideShield()
    {
        // Cleared before the check, so a waiting throw ends even if there is nothing to put away.
        isAboutToThrow = false;
        if (IsHoldingShield && !IsShieldFlying)
        {
            Animator.SetTrigger("HideShield");
            IsHoldingShield = false;
        }
    }

    /// <summary>As soon as he has it in his hand.</summary>
    public void ThrowShield()
    {
        if (IsHoldingShield && !isAboutToThrow)
        {
            isAboutToThrow = true;
            StartRoutine(WaitForShieldInHandActive());
        }
    }

    /// <summary>It leaves his hand.</summary>
    public void ShieldThrown() => StartRoutine(ShieldFlight.Fly(this, FlyingShield, heldShieldTransform_Ref!.Transform, Catch));

    public override void HanldeBeingShotAt(Character shootingCharacter, Projectile projectile)
    {
        // In the air or in a hand he doesn't react at all, so the routine that watches the ball
        // isn't started.
        if (!IsInAir && !IsDragged)
        {
            base.HanldeBeingShotAt(shootingCharacter, projectile);
        }
    }

    /// <summary>
    /// The teasing also sets lastTimeOfProvoke, so for four seconds after it he won't cover.
    /// </summary>
    public void HanldeShieldDeflectedSnowBall() => DoAfter(0.5f, Provoke);

    protected override bool AnswersTap()
    {
        // Read before the throw, because the routine it starts sets IsHoldingShield to false.
        bool throwsShield = IsHoldingShield;
        ThrowShield();
        return throwsShield;
    }

    protected override void SeeSnowballComing(Character shootingCharacter)
    {
        LookingController.SetTemporaryObjectOfInterest(shootingCharacter.HeadTransform, 2.5f);
        if (!IsShieldFlying && Time.Now - lastTimeOfProvoke > SecondsOfMockery)
        {
            TurnTo(shootingCharacter.Transform.Position);
            CoverWithShield();
        }
    }

    protected override void Provoke()
    {
        base.Provoke();
        lastTimeOfProvoke = Time.Now;
    }

    protected override void OnWake()
    {
        base.OnWake();
        OneOfAKind<Starbrave>.Set(this);
        flyingShield!.SetActive(false);
    }

    protected override void OnDestroy() => OneOfAKind<Starbrave>.Clear(this);

    private void TakeShield(string trigger, bool isForPose)
    {
        // While the shield flies there is none to take, and he must not count as holding it.
        if (IsShieldFlying)
        {
            return;
        }

        // A pose is triggered each time, even with the shield on his arm; merely bringing it out
        // is triggered only if he doesn't have it yet.
        if (isForPose || !IsHoldingShield)
        {
            Animator.SetTrigger(trigger);
        }

        IsHoldingShield = true;
    }

    private IEnumerator WaitForShieldInHandActive()
    {
        // Ends for one of two reasons: the shield is shown on his arm, or the throw was called
        // off. The check after the loop tells them apart.
        while (!heldShieldTransform_Ref!.ActiveInHierarchy && isAboutToThrow)
        {
            yield return null;
        }

        if (!isAboutToThrow)
        {
            yield break;
        }

        isAboutToThrow = false;
        Animator.SetTrigger("ThrowShield");
        IsHoldingShield = false;
        // On a peg he throws from where he is, without the jump.
        if (!IsOnPeg)
        {
            Animator.SetTrigger("Jump");
        }

        LookingController.SetTemporaryObjectOfInterest(FlyingShield, 4);
        DoVO("vo_Zbv_starbrave_jump_effort_1");
        ResetIdleTimeOut();
        // Gives the animation time to reach the point where the shield leaves his hand.
        yield return Wait.Seconds(secondsToRelease);
        ShieldThrown();
    }

    /// <summary>
    /// Leaves IsHoldingShield false, so the next ProduceShield triggers its animation again.
    /// </summary>
    private void Catch()
    {
        DoVO("vo_Zbv_starbrave_Yay_1");
        Animator.SetTrigger("CatchShield");
        Animator.SetTrigger("HeroicFace");
    }
}
