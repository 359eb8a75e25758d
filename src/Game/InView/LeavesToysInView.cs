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

    /// <summary>So soon it is the next one's turn to be looked after.</summary>
    private const float SecondsForEach = 0.25f;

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
    private FreeGround freeGround = null!;
    private Func<IActor, IActor, bool> isBehind = null!;
    private int next;

    protected override void OnWake()
    {
        standing = new StandingStill(castingService, mainCamera, director, LooksAtCloseUp);
        (toys, scenery) = (new ToysBehind(mainCamera), new SceneryBefore(mainCamera));
        isBehind = (actor, other) => toys.IsBehind(actor, actor.Place(), other);
        freeGround = new FreeGround(castingService, Stage.Get<NavigationWorld>(), mainCamera);
    }

    protected override void OnStart()
    {
        Every.Seconds(1).Subscribe(_ =>
        {
            foreach (IActor actor in standing.Look(LooksBeforeLeaving))
            {
                LookBehind(actor);
            }
        }).AddTo(this);
        Every.Seconds(SecondsForEach).Subscribe(_ => LookBehindNext()).AddTo(this);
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
        if (!FreeGround.IsSomebody(actor))
        {
            return;
        }

        if (StandsWithOther(actor, IsInside) || toys.HiddenBy(actor, actor.Place()) != null || scenery.Hides(actor, actor.Place()))
        {
            StepAside(actor);
        }
        else if (StandsWithOther(actor, isBehind) && freeGround.Around(actor) is { } place)
        {
            standing.Send(actor, place, this);
        }
    }

    /// <summary>Two who hopped aside at the same time may have chosen the same place. Once one of them is on his way, the other one stays.</summary>
    private bool StandsWithOther(IActor actor, Func<IActor, IActor, bool> isInWay)
    {
        if (actor.Has(Traits.Humanoid))
        {
            foreach (IActor other in castingService.AllActors)
            {
                if (other != actor && other.Has(Traits.Humanoid) && standing.HasStood(other, 1) && isInWay(actor, other))
                {
                    return true;
                }
            }
        }

        return false;
    }

    private static bool IsInside(IActor actor, IActor other) => Vector3.Distance(other.Place(), actor.Place()) < Inside;

    /// <summary>In a crowd rather before somebody else than before a toy.</summary>
    private void StepAside(IActor actor) =>
        standing.Send(actor, freeGround.Around(actor) ?? freeGround.Around(actor, isCrowded: true) ?? actor.Place(), this);
}
