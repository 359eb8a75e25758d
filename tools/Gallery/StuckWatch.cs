/*
 * Looks at all actors twice a second and logs an error for those that have not come to rest for
 * too long. Look notes the time whenever an actor is pegged, dragged, or idle on the ground. For
 * the others it compares that time with a limit, which is shorter for an idle actor in the air
 * than for one kept by an activity.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using R3;

namespace Gallery;

/// <summary>Complains when anybody is left in the air, or is kept by an activity for too long without sitting anywhere.</summary>
internal sealed class StuckWatch : Component
{
    private const float LongestFall = 8;
    private const float LongestErrand = 30;

    private readonly Dictionary<IActor, double> restedAt = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => Every.Seconds(0.5f).Subscribe(_ => Look()).AddTo(this);

    private void Look()
    {
        foreach (IActor actor in castingService.AllActors)
        {
            IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
            bool isGrounded = false;
            // The report is used right below, so it counts only if the stream delivers it during
            // Subscribe. Otherwise the actor is taken to be in the air.
            anchoring.GetGroundedStream("base", 50).Take(1).Subscribe(report => isGrounded = report.Item1);
            bool isIdle = castingService.GetActorOwner(actor) is IdleActivity;
            // An actor seen for the first time has no entry and counts as rested, so its time
            // starts now.
            if (anchoring.IsPegged() || actor.Has(Traits.Dragged) || (isIdle && isGrounded) || !restedAt.TryGetValue(actor, out double since))
            {
                restedAt[actor] = Time.Now;
                continue;
            }

            if (Time.Now - since > (isIdle ? LongestFall : LongestErrand))
            {
                Log.Error($"{actor.Name} is stuck at {anchoring.GetPosition("base")} with {castingService.GetActorOwner(actor)}, {(isGrounded ? "on the ground" : "in the air")}.");
                // Starts the time anew, so an actor that stays stuck is reported once per limit
                // and not at each look.
                restedAt[actor] = Time.Now;
            }
        }
    }
}
