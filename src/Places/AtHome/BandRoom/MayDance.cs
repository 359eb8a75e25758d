using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// Heroes leave their seats when the music begins. Whoever is put on one later stays there until it begins again,
/// or a friend could never have a rest.
/// </summary>
public sealed class MayDance : Component, IActorFilter
{
    private static readonly List<Trait> Busy = [Traits.Dragged, .. Traits.MakingMusic];

    [Required] public DanceActivity? disco;

    private readonly HashSet<IActor> resting = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool IsAllowed(IActor actor) => actor.Has(Traits.Hero) && !actor.HasAny(Busy) && !resting.Contains(actor);

    protected override void OnStart()
    {
        disco!.MusicToggled.Subscribe(_ => resting.Clear()).AddTo(this);
        castingService.ActorsStream().Subscribe(actor => actor.GetTrait(Traits.Sitting).Until(actor.OnDestroyed).Subscribe(sits =>
        {
            if (sits)
            {
                resting.Add(actor);
            }
            else
            {
                resting.Remove(actor);
            }
        }).AddTo(this)).AddTo(this);
    }
}
