using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>
/// The hero of a place. He belongs to one corner at a time, and asks it what to do when he is tapped or has nothing to do.
/// What only one corner lets him do stands there, in terms of <see cref="Brickling.BeginOrder"/> and <see cref="Brickling.BeginFlight"/>.
/// </summary>
public class Starbrave : Brickling, IShieldBearer
{
    private const string BusySong = "vo_Zbv_starbrave_dum_bam_busy_1";
    private const string IdleSong = "vo_Zbv_starbrave_dum_de_dum_idle_1";

    /// <summary>On a longer way he may sing.</summary>
    private const float LongWay = 5;

    public float weight = 1;

    /// <summary>He has earned it. Corners let him take it out when he is bored.</summary>
    public bool hasShield;

    /// <summary>The shield while it is in the air; hidden else.</summary>
    [Required] public SceneObject? flyingShield;

    /// <summary>Where on his arm it starts.</summary>
    [Required] public Transform? heldShieldTransform_Ref;

    /// <summary>From the beginning of the throw until the shield leaves his hand.</summary>
    public float secondsToRelease = 0.5f;

    private Routine? flight;

    /// <summary>The one of the running stage.</summary>
    public static Starbrave? Instance => OneOfAKind<Starbrave>.Instance;

    /// <summary>Asked where he would fall: a free peg below him that is to catch him, or none.</summary>
    public Func<Starbrave, SnapPeg?>? CatchesFall { get; set; }

    public float Weight => weight;

    public bool HasShield => hasShield;

    /// <summary>It is on his arm.</summary>
    public bool IsHoldingShield { get; private set; }

    public Transform FlyingShield => flyingShield!.Transform;

    private SoundSystem Sounds => Stage.Get<SoundSystem>();

    public override void HandleIdleTimeOut()
    {
        base.HandleIdleTimeOut();
        CurrentActivity.OrNull()?.HandleHeroTimeOut(this);
    }

    public override void HandlePointerClick(PointerData data)
    {
        if (data.IsDragging || IsDragged)
        {
            return;
        }

        if (IsHoldingShield)
        {
            ThrowShield();
        }
        else
        {
            CurrentActivity.OrNull()?.NextHeroAction(this);
        }

        ResetIdleTimeOut();
    }

    public override void HandleOnDragEnd(PointerData data)
    {
        Vector3 released = Transform.Position;
        base.HandleOnDragEnd(data);
        if (IsInAir && CatchesFall?.Invoke(this) is { } peg)
        {
            Transform.Position = released;
            JumpOnPeg(peg);
        }

        ResetIdleTimeOut();
    }

    public override void JumpTo(Vector3 target, Action? callback = null, float jumpHeightMultiplier = 1)
    {
        base.JumpTo(target, callback, jumpHeightMultiplier);
        DoVO("vo_Zbv_starbrave_hop_effort_1");
    }

    public override void JumpOnPeg(SnapPeg peg, Action? callback = null, float jumpDuration = 0.5f)
    {
        base.JumpOnPeg(peg, callback, jumpDuration);
        DoVO("vo_Zbv_starbrave_hop_effort_1");
    }

    public override void GoAndGrabItem(SceneObject item, Action? callback = null, float minRunningDistance = 0.5f)
    {
        base.GoAndGrabItem(item, callback, minRunningDistance);
        HideShield();
        bool isFar = Vector3.Distance(item.Transform.Position, Transform.Position) > LongWay;
        if (Rng.Range(0, 2) == 0 && isFar && Sounds.FindGroup(BusySong) is { IsPlaying: false } song)
        {
            song.Play(Transform);
        }
    }

    public override void ItemAttachedToHoldPeg(SceneObject? item, SnapPeg peg)
    {
        base.ItemAttachedToHoldPeg(item, peg);
        HideShield();
    }

    /// <summary>Stops singing and says this.</summary>
    public void DoVO(string soundGroup)
    {
        StopSinging();
        Transform.PlaySound(soundGroup);
    }

    public void StopSinging()
    {
        Sounds.FindGroup(IdleSong)?.Stop();
        Sounds.FindGroup(BusySong)?.Stop();
    }

    public void ProduceShield()
    {
        if (!IsHoldingShield)
        {
            Animator.SetTrigger("ProduceShield");
            IsHoldingShield = true;
        }
    }

    public void HideShield()
    {
        if (IsHoldingShield)
        {
            Animator.SetTrigger("HideShield");
            IsHoldingShield = false;
        }
    }

    public void ThrowShield()
    {
        if (IsHoldingShield)
        {
            Animator.SetTrigger("ThrowShield");
            IsHoldingShield = false;
            if (!DragAndConnectAgent.AttachedPeg.Exists())
            {
                Animator.SetTrigger("Jump");
            }

            LookingController.SetTemporaryObjectOfInterest(FlyingShield, 4);
            DoVO("vo_Zbv_starbrave_jump_effort_1");
            StartRoutine(Utils.DoAfter(secondsToRelease, ShieldThrown));
        }

        ResetIdleTimeOut();
    }

    /// <summary>The shield leaves his hand, flies a round and comes back, whatever he does meanwhile.</summary>
    public void ShieldThrown()
    {
        flight?.Stop();
        flight = StartRoutine(ShieldFlight.Fly(this, FlyingShield, heldShieldTransform_Ref!, Catch));
    }

    protected override void OnWake()
    {
        base.OnWake();
        OneOfAKind<Starbrave>.Set(this);
        flyingShield!.SetActive(false);
    }

    protected override void OnDestroy() => OneOfAKind<Starbrave>.Clear(this);

    private void Catch()
    {
        DoVO("vo_Zbv_starbrave_Yay_1");
        Animator.SetTrigger("CatchShield");
        Animator.SetTrigger("HeroicFace");
    }
}
