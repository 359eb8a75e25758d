using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>Keeps a thing on a peg: when it has been eaten or broken, a new one pops up.</summary>
public sealed class KAH_RecurringPropPoint : Activity
{
    public bool onStart;

    /// <summary>The template of the thing.</summary>
    [Required] public MonoActor? actor;
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>The template of the puff with which the next one appears.</summary>
    public ParticleSystem? instantiateEffect;

    private readonly Subject<IActor> created = new();

    public void SetupActor()
    {
        MonoActor made = actor!.Spawn(snapPeg!.ApproachPosition(), Quaternion.Identity);
        TakeIn(made).Undo(snapPeg.UnpegActor);
        snapPeg.PegActor(made, "base", true);
        created.OnNext(made);
    }

    protected override void OnStart()
    {
        created.SelectMany(gone => gone.OnDestroyed).Delay(2).SelectMany(_ => PuffWhenFree()).Subscribe(_ => SetupActor()).AddTo(this);
        if (onStart)
        {
            SetupActor();
        }
    }

    /// <summary>The child may put something else there, even in the moment between the puff and the new thing.</summary>
    private Observable<Unit> PuffWhenFree() => snapPeg!.PeggedActors.CombineLatest(snapPeg.PeggedProps, (_, _) => snapPeg.IsEmpty())
        .Where(isFree => isFree)
        .Take(1)
        .Do(_ => instantiateEffect?.Spawn(snapPeg.ApproachPosition(), Quaternion.Identity).Play())
        .Delay(0.2f)
        .SelectMany(_ => snapPeg.IsEmpty() ? Observable.Return(Unit.Default) : PuffWhenFree());
}
