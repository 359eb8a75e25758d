using Bravonauts.Casting;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// What the source beside it offers is gone when it has lain out of the picture for some time. So a place that always has one of it, such as a
/// stand, gets it back.
/// </summary>
internal sealed class EndsOutOfSight : BusyActivity
{
    private const float Patience = 5;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => Get<IActorSource>()!.WhileGiven(this, thing => Every.Seconds(1)
        .Scan(0, (seconds, _) => thing.IsSeenBy(mainCamera) ? 0 : seconds + 1)
        .Where(static seconds => seconds >= Patience)
        .Take(1)
        .Subscribe(_ => End(thing)));

    private void End(IActor thing)
    {
        if (Borrow(thing) != null)
        {
            thing.DestroyIt();
        }
    }
}
