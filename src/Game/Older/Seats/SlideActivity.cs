using System.Collections;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A row of friends who wait for their turn on a slide, or on any other seat. Who needs no row has all in <see cref="ComposablePeggedActivity"/>.
/// </summary>
public sealed class SlideActivity : Activity, IOfferableActivity
{
    [Required] public ComposablePeggedActivity? seats;
    [Required] public ActorQueue? queue;

    /// <summary>From the second ride on they want to slide, too.</summary>
    public Trait? heroTrait = Traits.Hero;
    public Trait? idleTrait = Traits.Idle;

    private int waiting;

    /// <summary>Answers whether there is room in the row.</summary>
    public bool Offer(IActor actor)
    {
        if (waiting >= queue!.MaxCapacity || Borrow(actor) is not { } stay)
        {
            return false;
        }

        if (!queue.AddActor(actor))
        {
            stay.Free();
            return false;
        }

        waiting++;
        stay.Mark(Traits.Waiting);
        stay.Undo(() =>
        {
            waiting--;
            queue.RemoveActor(actor);
        });
        return true;
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        queue!.Dumped.Subscribe(Free).AddTo(this);
        seats!.Actors.Skip(1).Subscribe(_ => Recruit()).AddTo(this);
        StartRoutine(LetOn());
    }

    private void Recruit()
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (actor.Has(heroTrait) && actor.Has(idleTrait))
            {
                Offer(actor);
            }
        }
    }

    /// <summary>One after the other: the next one sets out when this one sits there, or has found something better to do.</summary>
    private IEnumerator LetOn()
    {
        while (true)
        {
            yield return Wait.Until(() => queue!.NextInLine.Value != null && seats!.HasFreePeg());
            IActor next = queue!.NextInLine.Value!;
            if (seats!.Offer(next))
            {
                yield return Wait.Until(() => !CastingService.IsOwner(next, seats) || next.GetActorComponent<IAnchoringComponent>()?.IsPegged() == true);
            }
            else
            {
                Free(next);
                yield return null;
            }
        }
    }
}
