using Bravonauts.Casting;
using Bravonauts.Seats;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// The top of a slide, and the row of friends who want to slide, too. Whoever is brought there by a finger calls the heroes into the row, from
/// the second one on; only somebody in a hurry gets anybody off again. Who needs no row has all in <see cref="ComposablePeggedActivity"/>.
/// It needs a <see cref="SnapPegCollection"/> and a <see cref="SnapPegActivityHelper"/> beside it.
/// </summary>
public sealed class SlideActivity : Activity, ICompleteComposableActivity, IOfferableActivity
{
    [Required] public ActorQueue? queue;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Nothing is put on such pegs here.</summary>
    public List<PegType> blockPegs = [];

    private readonly Dictionary<IActor, Stay> waiting = [];
    private readonly Subject<IActor> signalComponents = new();
    private readonly Subject<IActor> released = new();

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private SnapPegCollection snapPegCollection = null!;
    private bool hasSeenFirst;

    /// <summary>Whoever comes onto the top.</summary>
    public Observable<IActor> Actors => signalComponents;

    public Observable<IActor> LostActor => released;

    /// <summary>Answers whether there is room in the row.</summary>
    public bool Offer(IActor actor)
    {
        if (waiting.Count >= queue!.MaxCapacity || Borrow(actor) is not { } stay)
        {
            return false;
        }

        if (!queue.AddActor(actor))
        {
            stay.Free();
            return false;
        }

        waiting.Add(actor, stay);
        stay.Mark(Traits.Waiting);
        stay.Undo(() =>
        {
            waiting.Remove(actor);
            queue.RemoveActor(actor);
        });
        return true;
    }

    /// <summary>It gets off when it has come down.</summary>
    public bool OfferToFree(IActor actor)
    {
        if (PegOf(actor) is not { } peg)
        {
            return false;
        }

        snapPegService.SuggestActorUnpegging(actor, peg);
        return true;
    }

    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => !IsBlocked(snapPeg);

    public override bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => !IsBlocked(snapPeg);

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency == UrgencyLevel.High || PegOf(actor) == null;

    protected override void OnWake() => snapPegCollection = Get<SnapPegCollection>()!;

    protected override void OnStart()
    {
        queue!.Dumped.Subscribe(Free).AddTo(this);
        Get<SnapPegActivityHelper>()!.PegEvents.Subscribe(LetOn).AddTo(this);
        queue.NextInLine
            .Select(next => next == null ? Observable.Empty<(IActor, MonoSnapPeg)>() : Observable.Merge(snapPegCollection.snapPegs.Select(peg =>
                peg.PeggedActors.Where(static sitting => sitting == null).SelectMany(static _ => After.Frames()).Select(_ => (next, peg)))).Take(1))
            .Switch()
            .Subscribe(turn => SendUp(turn.Item1, turn.Item2))
            .AddTo(this);
    }

    private bool IsBlocked(ISnapPeg peg) => peg.GetPegType is { } type && blockPegs.Contains(type);

    private ISnapPeg? PegOf(IActor actor) => snapPegCollection.snapPegs.Find(peg => peg.PeggedActors.Value == actor);

    private void LetOn(IPeggingEvent pegging)
    {
        IActor actor = pegging.Actor;
        bool isNew = !Has(actor);
        if ((isNew ? Borrow(actor) : CastingService.BeginStay(actor, this)) is not { } stay)
        {
            return;
        }

        stay.Undo(() =>
        {
            PegOf(actor)?.UnpegActor();
            released.OnNext(actor);
        });
        signalComponents.OnNext(actor);

        // Sent down or pulled off; or the seat was taken away.
        stay.FreeAfter(pegging.Accept().Where(unpegging => unpegging.Actor == actor).Take(1).Do(static unpegging => unpegging.Accept()));
        if (hasSeenFirst && isNew)
        {
            Recruit();
        }

        hasSeenFirst = true;
    }

    private void Recruit()
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (actor.Has(heroTrait))
            {
                Offer(actor);
            }
        }
    }

    private void SendUp(IActor next, MonoSnapPeg peg)
    {
        if (!waiting.TryGetValue(next, out Stay? stay))
        {
            return;
        }

        if (!peg.IsEmpty())
        {
            stay.Free();
            return;
        }

        stay.Dispose();
        audioService.TriggerCustomEvent("Jump", Transform);
        snapPegService.SuggestActorPegging(next, "base", peg);
    }
}
