using Bravonauts.Casting;

namespace Bravonauts.Intros;

/// <summary>Says who is the child's hero from the start.</summary>
public sealed class KahTempIntro : Component
{
    public CachedComponent<IActor> actor = new();

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void OnStart() => activityTracker.SignalAsActive(actor.Value!);
}
