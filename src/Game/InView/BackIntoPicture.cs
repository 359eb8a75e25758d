using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.InView;

/// <summary>Who comes to rest right beside the picture walks into it, and things roll: out there no finger could take them again.</summary>
public sealed class BackIntoPicture : Component
{
    private const float Patience = 0.7f;
    private const float ArrivalRadius = 0.1f;

    /// <summary>What is farther off belongs to another view.</summary>
    private const float Farthest = 2;

    /// <summary>Until the camera is back from an intro or a close-up.</summary>
    private const float SecondsOfCamera = 2;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? director;

    private WayIntoView way = null!;

    protected override void OnWake() => way = new WayIntoView(mainCamera);

    protected override void OnStart() => castingService.WhoRests(Traits.Idle, Patience)
        .Where(actor => actor.Has(Traits.Thing) || actor.Has(Traits.Humanoid))
        .SelectMany(actor => UsualView().Until(actor.OnDestroyed).Select(_ => actor))
        .Where(static actor => actor.Has(Traits.Idle))
        .Subscribe(BringBack)
        .AddTo(this);

    /// <summary>Nobody walks into a picture that is shown for a moment only: it would be outside the next one.</summary>
    private Observable<Unit> UsualView() => director == null || IsUsual(director.ActiveCameraTarget.Value)
        ? Observable.Return(Unit.Default)
        : director.ActiveCameraTarget.Where(IsUsual).Take(1).SelectMany(static _ => After.Seconds(SecondsOfCamera));

    private static bool IsUsual(ICameraTarget? view) => view is not { Priority: > 0 };

    private void BringBack(IActor actor)
    {
        Vector3 place = actor.Place();
        Vector3 step = way.StepInside(place);
        if (step == Vector3.Zero || step.Length() > Farthest)
        {
            return;
        }

        if (actor.Has(Traits.Thing))
        {
            actor.RollTo(((Component)actor).Transform.Position + step);
        }
        else if (Can.GoTo.Run<IGoToBehaviour>(actor).Behaviour is { } walk)
        {
            actor.SuggestBehaviour(castingService, walk, (place + step, ArrivalRadius)).OrNothing()
                .SelectMany(_ => Can.TurnTo.SuggestMoveTo(castingService, actor, mainCamera.Transform.Position))
                .Subscribe()
                .AddTo(this);
        }
    }
}
