/*
 * Moves an idle actor's head to random directions through animator values. While it is on,
 * OnActive keeps the idle flag set, holds the glances that UltimateLookingController leaves to it
 * and starts a TurnHead every few seconds; all of that is bound to the same disposable and ends
 * with it.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Looking;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// The head wanders while somebody has nothing to do. What he looks at on purpose is the business of <see cref="UltimateLookingController"/>,
/// which leaves glances without a reason to this one meanwhile.
/// </summary>
public sealed class LookAliveSo : BehaviourSo<LookAlive, LookAliveSo>
{
    protected override void Register(IActor actor, LookAlive behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class LookAlive(IActor actor, LookAliveSo settings) : SimpleBehaviour<LookAliveSo>(actor, settings)
{
    private const float ShortestGlance = 2, LongestGlance = 5;
    private const float SecondsOfTurn = 1;

    private static readonly AnimatorName HeadIdling = "HeadIdling";
    private static readonly AnimatorName NeckX = "NeckX";
    private static readonly AnimatorName NeckY = "NeckY";
    private static readonly AnimatorName MoveHead = "MoveHead";

    protected override void OnActive(CompositeDisposable work)
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        animator.ResetTrigger(MoveHead);
        animator.SetBool(HeadIdling, true);
        work.Add(Disposable.Create(() => animator.OrNull()?.SetBool(HeadIdling, false)));
        Actor.GetActorComponent<UltimateLookingController>()?.LeaveGlances().AddTo(work);
        // The first turn starts at once. Switch drops the turn before, though with one second a
        // turn and at least two between them it is normally over.
        Every.FewSeconds(ShortestGlance, LongestGlance).StartWith(Unit.Default).Select(_ => TurnHead(animator)).Switch().Subscribe().AddTo(work);
    }

    private static Observable<Unit> TurnHead(Animator animator)
    {
        // Starting from the present values keeps the head from jumping.
        Vector2 from = new(animator.GetFloat(NeckX), animator.GetFloat(NeckY));
        Vector2 to = new(Rng.Range(-1f, 1f), Rng.Range(-1f, 1f));
        float start = Time.Now;
        // The filter does the moving and lets only the last frame through. After 0.25 seconds a
        // turn from 0 to 0.8 stands at 0.2; the cap at 1 makes it end exactly on its goal.
        return Every.Frame.Where(_ =>
        {
            float share = MathF.Min(1, (Time.Now - start) / SecondsOfTurn);
            Vector2 now = Vector2.Lerp(from, to, share);
            animator.SetFloat(NeckX, now.X);
            animator.SetFloat(NeckY, now.Y);
            return share >= 1;
        }).Take(1);
    }
}
