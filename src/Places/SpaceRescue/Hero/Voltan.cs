using quillory.prototyping;
using Bezier = quillory.Bezier;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// The hero of endless space. He hangs on his jet boots and flies where a finger leads him. He belongs to one activity at a time:
/// a mission, an encounter, or free flight, which is where he goes when any of them is over.
/// </summary>
internal sealed partial class Voltan : Brickling, ICanWarp
{
    [Required] public JetBootsFlyingAgent? jetBootsFlyingAgent;

    /// <summary>Where everybody who is done with him sends him.</summary>
    [Required] public ActivityController? freeFlight;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The one of the running stage.</summary>
    public static Voltan? Instance => OneOfAKind<Voltan>.Instance;

    public JetBootsFlyingAgent JetBootsFlyingAgent => jetBootsFlyingAgent!;

    /// <summary>What he has in his hands.</summary>
    public SceneObject? HeldItem => ItemHoldPeg.AttachedObject.OrNull();

    private bool LooksAtNothing => LookingController.ObjectOfInterest is not { } interest || interest == mainCamera.Transform;

    public void ChangeCurrentActivity(ActivityController? newActivity)
    {
        CurrentActivity.OrNull()?.HandleActivityExit(this);
        CurrentActivity = newActivity;
        newActivity?.HandleActivityEnter(this);
        RememberPlanet(newActivity);
        ResetIdleTimeOut();
    }

    public override void HandleActivityChange(ActivityController newActivity) => ChangeCurrentActivity(newActivity);

    /// <summary>Back to free flight, unless he belongs to somebody else by now. Whoever is done with him calls this, and nothing else.</summary>
    public void Leave(ActivityController activity)
    {
        if (!IsDestroyed && CurrentActivity == activity)
        {
            ChangeCurrentActivity(freeFlight.OrNull());
        }
    }

    public override void HandlePointerClick(PointerData data)
    {
        if (!data.IsDragging && !IsDragged)
        {
            CurrentActivity.OrNull()?.HandleHeroTap(this);
            ResetIdleTimeOut();
        }
    }

    public override void HandleIdleTimeOut()
    {
        base.HandleIdleTimeOut();
        CurrentActivity.OrNull()?.HandleHeroTimeOut(this);
    }

    /// <summary>Says something; whatever he was saying ends.</summary>
    public void Say(string audioEvent) => Transform.Fire(audioEvent);

    /// <summary>Says it a little later, whatever he does meanwhile.</summary>
    public void SayAfter(float seconds, string audioEvent) => StartRoutine(Utils.DoAfter(seconds, () => Say(audioEvent)));

    /// <summary>His boots carry him along, and what he plans moves with the world.</summary>
    public void Warp(Vector3 shift)
    {
        JetBootsFlyingAgent.Warp(shift);
        flyToDestination += shift;
        Bezier curve = followCurveBezier;
        curve.SetPoints(curve.P0 + shift, curve.P1 + shift, curve.P2 + shift, curve.P3 + shift, CurveQuality, optimizeTangents: false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        OneOfAKind<Voltan>.Set(this);
        LeftHandBlasterLight.SetActive(false);
        RightHandBlasterLight.SetActive(false);
        heldWishgem!.SceneObject.SetActive(false);
        ShowSpanner(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        FillProjectilePool();
    }

    protected override void OnDestroy() => OneOfAKind<Voltan>.Clear(this);
}
