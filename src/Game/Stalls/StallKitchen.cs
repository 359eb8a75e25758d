using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

/// <summary>Makes the things of a stall: a new one whenever somebody waits before an empty counter.</summary>
internal sealed class StallKitchen
{
    private readonly Component stall;
    private readonly MonoSnapPeg counter;
    private readonly Func<Observable<Unit>> getReady;
    private readonly Func<Stay> take;
    private readonly Func<IActor, Observable<Unit>> bringOut;
    private readonly Subject<Stay> served = new();
    private bool isMaking;

    /// <param name="getReady">Answers when somebody can begin.</param>
    /// <param name="take">Makes a thing where things come from.</param>
    /// <param name="bringOut">Brings it to the counter. It is laid down there when that has ended.</param>
    public StallKitchen(Component stall, MonoSnapPeg counter, Func<Observable<Unit>> getReady, Func<Stay> take,
        Func<IActor, Observable<Unit>> bringOut)
    {
        this.stall = stall;
        this.counter = counter;
        this.getReady = getReady;
        this.take = take;
        this.bringOut = bringOut;

        // The child may have taken what was meant for somebody.
        counter.PeggedActors.Where(lying => lying == null).Subscribe(_ => LookAgain()).AddTo(stall);
    }

    /// <summary>Each thing when it lies on the counter. Its stay ends when it is taken from there.</summary>
    public Observable<Stay> Served => served;

    /// <summary>Whoever stands in front and has got nothing yet.</summary>
    public IActor? Waiting
    {
        get;
        set
        {
            field = value;
            MakeIfWanted();
        }
    }

    private void LookAgain() => After.Frames().Subscribe(_ => MakeIfWanted()).AddTo(stall);

    private void MakeIfWanted()
    {
        if (isMaking || Waiting == null || !counter.IsEmpty())
        {
            return;
        }

        isMaking = true;
        getReady().Take(1).WhenEnded().SelectMany(_ => Make()).Subscribe(LayDown).AddTo(stall);
    }

    private Observable<Stay> Make()
    {
        Stay thing = take();
        return Cold.Attempt(() => bringOut(thing.Actor), stall).Take(1).WhenEnded().Select(_ => thing);
    }

    private void LayDown(Stay thing)
    {
        isMaking = false;
        if (thing.IsOver || !counter.PegActor(thing.Actor, "base", matchRotation: true))
        {
            thing.Free();
            LookAgain();
            return;
        }

        thing.Undo(counter.UnpegActor);
        served.OnNext(thing);
    }
}

internal static class StallWares
{
    /// <summary>Any of them, there where they come from.</summary>
    public static Stay MakeOne(MonoActor usual, List<MonoActor> others, Transform origin, Func<IActor, Stay> takeIn)
    {
        int choice = Rng.Range(-1, others.Count);
        MonoActor made = (choice < 0 ? usual : others[choice]).Spawn(origin.Position, origin.Rotation);
        Stay stay = takeIn(made);
        made.SwitchWalkingOff();
        made.GetActorComponent<IAnchoringComponent>()?.SetPosition(origin.Position, "base");
        return stay;
    }
}
