using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shoots a line up to a high point and is drawn up on it. There the hero hangs, or may fall again if the flag says so.</summary>
public sealed class WebJumpBehaviour : Component, ITargetedEphemeralBehaviour<(Vector3 Point, bool Fall), bool>
{
    private static readonly AnimatorName WebJump = "WebJump";

    public PrefabReferences? prefabReferences;

    /// <summary>Seconds from the call to the shot.</summary>
    public float webShootDelay = 0.15f;

    /// <summary>So many seconds before its end the line is let go.</summary>
    public float webDisableControl;

    /// <summary>Seconds of the way up.</summary>
    public float jumpSpeed = 0.7f;
    public Ease easing = Ease.Linear;

    /// <summary>The hero ends so far below the point.</summary>
    public float heightOffset;
    [Required] public LineRenderer? webLinePrefab;

    /// <summary>Seconds in which the line grows.</summary>
    public float tweenWebDuration = 0.2f;
    public Trait? inAirTrait = Traits.InAir;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IAnchoringComponent anchor = null!;
    private LineRenderer webLine = null!;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.WebJump };

    private Vector3 Hand => anchor.GetPosition("rightHand");

    public Observable<bool> Activate((Vector3 Point, bool Fall) target)
    {
        IMovementComponent? movement = Get<IMovementComponent>();
        anchor.Disable();
        movement?.Disable(enableObstacle: false);
        (prefabReferences ?? Get<PrefabReferences>())!.Animator!.SetTrigger(WebJump);
        audioService.TriggerCustomEvent("sfx_highstriker_kippo_jump", Transform);
        After.Seconds(MathF.Max(0, webShootDelay + jumpSpeed - webDisableControl)).Subscribe(_ => webLine.SceneObject.SetActive(false)).AddTo(this);
        return Cold.Defer(() =>
        {
            bool mayFall = target.Fall;
            return After.Seconds(webShootDelay)
                .SelectMany(_ => Grow(target.Point))
                .SelectMany(_ =>
                {
                    Get<IActor>()!.Set(inAirTrait, true);
                    return Transform.MoveTo(target.Point - new Vector3(0, heightOffset, 0), jumpSpeed).Ease(easing).ToObservable(emitOnKill: true);
                })
                .Select(_ =>
                {
                    // Before the answer, so that whoever hears it may hold the hero.
                    LetFall();
                    return true;
                })
                .Do(onDispose: LetFall); // Who is stopped on the way may fall, too.

            void LetFall()
            {
                if (mayFall && this.Exists())
                {
                    mayFall = false;
                    anchor.Enable();
                    movement?.Enable();
                }
            }
        });
    }

    public void Stop() { }

    protected override void OnWake()
    {
        anchor = Get<IAnchoringComponent>()!;
        webLine = webLinePrefab!.Spawn(Transform.Position, Quaternion.Identity, Transform);
        webLine.PointCount = 2;
        webLine.SceneObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (webLine.SceneObject.ActiveSelf)
        {
            webLine.SetPoint(0, Hand);
        }
    }

    private Observable<Unit> Grow(Vector3 point)
    {
        if (!webLine.SceneObject.ActiveSelf)
        {
            webLine.SetPoints(Hand, Hand);
            webLine.SceneObject.SetActive(true);
        }

        float elapsed = 0;
        return Every.Frame.Where(_ =>
        {
            webLine.SetPoint(1, Vector3.Lerp(webLine.GetPoint(1), point, Math.Clamp(elapsed / tweenWebDuration, 0, 1)));
            elapsed += Time.Delta;
            return elapsed >= tweenWebDuration;
        }).Take(1);
    }
}
