using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Where one hero goes into a pipe, all others follow, one after the other and the nearest first.</summary>
public sealed class VivadPipeRemainingHeroOfferer : Component
{
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Seconds.</summary>
    public float delayBetweenHeroes = 6;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => Cold.Defer(FollowFirst).Repeat().Subscribe().AddTo(this);

    /// <summary>Ends when the last of them has come out. Then anybody may be the first again.</summary>
    private Observable<Unit> FollowFirst()
    {
        Observable<(IActor Hero, VivadPipeActivity Pipe)> casts = Heroes()
            .SelectMany(hero => castingService.GetActorOwnerStream(hero).OfType<IActivity, VivadPipeActivity>().Select(pipe => (hero, pipe)))
            .Share();
        return casts.Take(1).SelectMany(first => casts.Where(cast => cast.Hero == first.Hero).StartWith(first)
            .Select(cast => cast.Pipe.Entered.Where(inside => inside == first.Hero).Select(_ => SendOthers(cast.Pipe, first.Hero)).Switch())
            .Switch()
            .Take(1));
    }

    /// <summary>Emits when the last of them has left the pipe.</summary>
    private Observable<Unit> SendOthers(VivadPipeActivity pipe, IActor first) => Cold.Defer(() =>
    {
        HashSet<IActor> sent = [];
        return Every.Seconds(delayBetweenHeroes).Select(_ =>
            {
                IActor[] waiting = [.. castingService.AllActors.Where(actor => actor != first && actor.HasNow(heroTrait!) && !sent.Contains(actor))
                    .OrderBy(actor => Vector3.DistanceSquared(actor.Place(), first.Place()))];
                if (waiting.Length == 0 || !pipe.Offer(waiting[0]))
                {
                    return null;
                }

                sent.Add(waiting[0]);
                return waiting.Length == 1 ? waiting[0] : null;
            })
            .Where(static last => last != null).Take(1)
            .SelectMany(last => castingService.GetActorOwnerStream(last!).Where(owner => owner != pipe).Take(1).AsUnitObservable());
    });

    private Observable<IActor> Heroes() => castingService.ActorsStream().Where(actor => actor.HasNow(heroTrait!));
}
