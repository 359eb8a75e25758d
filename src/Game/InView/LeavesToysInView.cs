using System.Collections;
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.InView;

/// <summary>
/// Who has stood for a while before a toy, so that no finger can reach it, in somebody else, or where the child can't see him steps aside.
/// </summary>
public sealed class LeavesToysInView : Component
{
    private const int LooksBeforeLeaving = 2;
    private const int LooksAtCloseUp = 3;

    /// <summary>In a frame, of all where somebody might go. To look at each of them at once would stop the picture.</summary>
    private const int PlacesInFrame = 4;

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
    private readonly Queue<IActor> waiting = new();
    private int next;

    protected override void OnWake()
    {
        standing = new StandingStill(castingService, mainCamera, director, LooksAtCloseUp);
        (toys, scenery) = (new ToysBehind(mainCamera), new SceneryBefore(mainCamera));
        freeGround = new FreeGround(castingService, Stage.Get<NavigationWorld>(), mainCamera);
    }

    protected override void OnStart()
    {
        Every.Seconds(1).Subscribe(_ =>
        {
            standing.Look(LooksBeforeLeaving).ForEach(waiting.Enqueue);
            if (waiting.Count == 0 && NextInTurn() is { } actor)
            {
                waiting.Enqueue(actor);
            }
        }).AddTo(this);
        StartRoutine(LookBehindEach());
    }

    /// <summary>A toy may have come later.</summary>
    private IActor? NextInTurn()
    {
        int count = castingService.AllActors.Count;
        for (int i = 0; i < count; i++)
        {
            next = (next + 1) % count;
            IActor actor = castingService.AllActors[next];
            if (FreeGround.IsSomebody(actor) && standing.HasStood(actor, LooksBeforeLeaving + 1))
            {
                return actor;
            }
        }

        return null;
    }

    /// <summary>One after the other, each in frames of its own.</summary>
    private IEnumerator LookBehindEach()
    {
        while (true)
        {
            yield return waiting.TryDequeue(out IActor? actor) ? LookBehind(actor) : null;
        }
    }

    private IEnumerator LookBehind(IActor actor)
    {
        if (StillStands(actor) && IsInTheWay(actor))
        {
            yield return StepAside(actor);
        }
    }

    /// <summary>Since he was noticed, he may have gone, or a finger may have taken him away.</summary>
    private bool StillStands(IActor actor) =>
        castingService.AllActors.Contains(actor) && actor.Has(Traits.Idle) && standing.HasStood(actor, LooksBeforeLeaving);

    private bool IsInTheWay(IActor actor) => FreeGround.IsSomebody(actor)
        && (StandsInOther(actor) || toys.HiddenBy(actor, actor.Place()) != null || scenery.Hides(actor, actor.Place()));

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
    private IEnumerator StepAside(IActor actor)
    {
        Vector3? room = null;
        int looked = 0;
        foreach (Vector3? found in freeGround.AroundInSteps(actor).Concat(freeGround.AroundInSteps(actor, isCrowded: true)))
        {
            room = found;
            if (room != null)
            {
                break;
            }

            if (++looked % PlacesInFrame == 0)
            {
                yield return null;
                if (!StillStands(actor))
                {
                    yield break;
                }
            }
        }

        standing.Send(actor, room ?? actor.Place(), this);
    }
}
