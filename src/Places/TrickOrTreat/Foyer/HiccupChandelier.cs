using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>It tickles: the house has hiccups, and everybody hops who stands in it.</summary>
public sealed class HiccupChandelier : Component
{
    private const float SecondsBetweenHiccups = 0.9f;

    /// <summary>Whom a finger has would hop against it, and fall the higher.</summary>
    private static readonly List<Trait> OffTheGround = [Traits.Dragged, Traits.InAir];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    protected override void OnStart() =>
        Get<ITouchInputComponent>()!.OnPointerDown.ThrottleFirst(SecondsBetweenHiccups).Subscribe(_ => Hiccup()).AddTo(this);

    private void Hiccup()
    {
        cameraShaker.ShakeCamera(0.3f, 0.12f, fadeOut: true, Ease.OutQuad);
        foreach (IActor actor in castingService.AllActors.Where(static actor => actor.Has(Traits.Humanoid) && !actor.HasAny(OffTheGround)).ToList())
        {
            Can.JumpTo.SuggestMoveTo(castingService, actor, actor.Place()).Subscribe().AddTo(this);
        }
    }
}
