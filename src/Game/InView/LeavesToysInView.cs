using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.InView;

/// <summary>
/// Who has stood for a while before a toy, so that no finger can reach it, in or behind somebody else, or where the child can't see him
/// steps aside.
/// </summary>
public sealed class LeavesToysInView : Component
{
    private const int LooksBeforeLeaving = 2;
    private const int LooksAtCloseUp = 3;

    /// <summary>Behind others: they may be gone in a moment.</summary>
    private const int LooksBehindOthers = 3;

    /// <summary>So near, two are in each other.</summary>
    private const float Inside = 0.5f;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? director;

    private StandingStill standing = null!;
    private ToysBehind toys = null!;
    private SceneryBefore scenery = null!;
    private OthersBefore others = null!;
    private FreeGround freeGround = null!;
    private int next;

    protected override void OnWake()
    {
        standing = new StandingStill(castingService, mainCamera, director, LooksAtCloseUp);
        (toys, scenery) = (new ToysBehind(mainCamera), new SceneryBefore(mainCamera));
        others = new OthersBefore(castingService, mainCamera);
        freeGround = new FreeGround(castingService, Stage.Get<NavigationWorld>(), mainCamera);
    }

    protected override void OnStart() => Every.Seconds(1).Subscribe(_ =>
    {
        foreach (IActor actor in standing.Look(LooksBeforeLeaving))
        {
            LookBehind(actor);
        }

        LookBehindNext();
        LookForHidden();
    }).AddTo(this);

    /// <summary>
    /// Who is hidden steps out from behind the other one, and if he is busy or finds no room, the other one makes way. One at a time: then
    /// the next finds another picture, and looking for room takes long.
    /// </summary>
    private void LookForHidden()
    {
        foreach (IActor actor in castingService.AllActors)
        {
            if (others.Hiding(actor) is not { } before)
            {
                continue;
            }

            if (standing.MayLeave(actor, LooksBehindOthers))
            {
                StepOut(actor);
                return;
            }

            if ((actor.Has(Traits.Idle) || actor.Has(Traits.Humanoid)) && standing.MayLeave(before, LooksBehindOthers))
            {
                StepOut(before);
                return;
            }
        }
    }

    private void StepOut(IActor actor)
    {
        if ((freeGround.Around(actor) ?? freeGround.LittleAside(actor) ?? freeGround.Farther(actor)) is { } place)
        {
            standing.Send(actor, place, this);
        }
        else
        {
            standing.FoundNoRoom(actor);
        }
    }

    /// <summary>A toy may have come later. Looking behind everybody at once would take too long.</summary>
    private void LookBehindNext()
    {
        int count = castingService.AllActors.Count;
        for (int i = 0; i < count; i++)
        {
            next = (next + 1) % count;
            IActor actor = castingService.AllActors[next];
            if (FreeGround.IsSomebody(actor) && standing.HasStood(actor, LooksBeforeLeaving + 1))
            {
                LookBehind(actor);
                return;
            }
        }
    }

    private void LookBehind(IActor actor)
    {
        if (FreeGround.IsSomebody(actor)
            && (StandsInOther(actor) || toys.HiddenBy(actor, actor.Place()) != null || scenery.Hides(actor, actor.Place())))
        {
            StepAside(actor);
        }
    }

    /// <summary>Two who hopped aside at the same time may have chosen the same place. Once one of them is on his way, the other one stays.</summary>
    private bool StandsInOther(IActor actor)
    {
        if (actor.Has(Traits.Humanoid))
        {
            foreach (IActor other in castingService.AllActors)
            {
                if (other != actor && other.Has(Traits.Humanoid) && standing.HasStood(other, 1)
                    && Vector3.Distance(other.Place(), actor.Place()) < Inside)
                {
                    return true;
                }
            }
        }

        return false;
    }

    /// <summary>In a crowd rather before somebody else than before a toy.</summary>
    private void StepAside(IActor actor) =>
        standing.Send(actor, freeGround.Around(actor) ?? freeGround.Farther(actor) ?? freeGround.Around(actor, isCrowded: true) ?? actor.Place(), this);
}
