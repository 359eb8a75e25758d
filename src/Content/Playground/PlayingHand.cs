/*
 * Listens to the touches on each actor that casting reports with a touch component, and answers
 * with a sound, a greeting or a drag. Watch wires the events: a press plays a tap, a click leads
 * to Greet, and the start of a drag leads to Lift. Lift must first get a Stay on the actor, and
 * the subscriptions of the drag are tied to it. Letting go leads to Drop, which frees the stay
 * only once the fall has ended.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Content.Playground;

/// <summary>The child's finger: lifts figures, lets them fall, and makes them greet when it taps them.</summary>
internal sealed class PlayingHand : Component, IActivity
{
    private const float FallSpeed = 12;

    private static readonly string[] Greetings = ["Wave", "Happy", "Laugh", "Jump"];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Gives the same answer to each request, whatever its urgency and whoever asks.
    /// </summary>
    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => new(true, actor);

    protected override void OnStart() => castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true).Subscribe(Watch).AddTo(this);

    private void Watch((IActor Actor, ITouchInputComponent? Touch) friend)
    {
        // The stream was asked for with allNonNull, which is why Touch is taken as present here.
        friend.Touch!.OnPointerDown.Subscribe(_ => Play("sfx_tap", friend.Actor)).AddTo(this);
        friend.Touch.OnPointerClick.Subscribe(_ => Greet(friend.Actor)).AddTo(this);
        friend.Touch.OnDragBegin.Subscribe(_ => Lift(friend.Actor, friend.Touch)).AddTo(this);
    }

    private void Greet(IActor actor)
    {
        AnimatorOf(actor).SetTrigger(Greetings[Rng.Range(0, Greetings.Length)]);
        Play("vo_Zbv_character_laugh", actor);
    }

    private void Lift(IActor actor, ITouchInputComponent touch)
    {
        // It may still be falling from this very hand.
        if (castingService.IsOwner(actor, this))
        {
            castingService.Free(actor, this);
        }

        // Without a stay there is no drag, and neither the animator nor the position is touched.
        if (Stay.TryBegin(castingService, actor, this) is not { } stay)
        {
            return;
        }

        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Animator animator = AnimatorOf(actor);
        animator.SetBool("isHanging", true);
        // Drop clears the flag too; this covers a stay that ends while the figure still hangs.
        stay.Undo(() => animator.SetBool("isHanging", false));
        Observable<PointerData> moves = touch.OnDragUpdate.Until(touch.OnDragEnd);
        new DragBehaviourDraggedDataStream(Observable.Return(true), moves, anchoring, mainCamera, 1 << Layers.Default)
            .DraggedDataStream.Subscribe(move => anchoring.SetPosition(move.Item1, "drag")).AddTo(stay);
        touch.OnDragEnd.Take(1).Subscribe(_ => Drop(stay, anchoring, animator)).AddTo(stay);
    }

    private void Drop(Stay stay, IAnchoringComponent anchoring, Animator animator)
    {
        animator.SetBool("isHanging", false);
        // Only the height changes: a figure let go at (2, 3, 1) comes down at (2, 0, 1).
        Vector3 ground = anchoring.GetPosition("base") with { Y = 0 };
        anchoring.Fall(ground, FallSpeed, "base", linear: false).Take(1).Subscribe(_ =>
        {
            animator.SetTrigger("Land");
            Effects.Effects.DustPuff.Spawn(ground, Quaternion.Identity);
            Play("sfx_bump", stay.Actor);
            stay.Free();
        }).AddTo(stay);
    }

    private static Animator AnimatorOf(IActor actor) => ((Component)actor).GetInChildren<Animator>()!;

    /// <summary>
    /// When no group is found under the name, nothing plays.
    /// </summary>
    private void Play(string group, IActor actor) => Stage.Get<SoundSystem>().FindGroup(group)?.Play(((Component)actor).Transform);
}
