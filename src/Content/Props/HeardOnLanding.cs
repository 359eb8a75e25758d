using Bravonauts.Casting;
using R3;

namespace Bravonauts.Content.Props;

/// <summary>Lets a thing that was dropped be heard when it comes down.</summary>
public sealed class HeardOnLanding : Component
{
    public string soundGroup = "sfx_Zbv_brick_drop_01";

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => castingService.GetActorOwnerStream(Get<IActor>()!).Pairwise()
        .Where(static owner => owner is { Previous: FallActivity, Current: IdleActivity })
        .Subscribe(_ => Transform.PlaySound(soundGroup))
        .AddTo(this);
}
