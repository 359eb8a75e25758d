using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>Who comes to rest right beside the picture walks into it, and things roll: out there no finger could take them again.</summary>
public sealed class BackIntoPicture : Component
{
    private const float Patience = 0.7f;
    private const float ArrivalRadius = 0.1f;

    /// <summary>What is farther off belongs to another view.</summary>
    private const float Farthest = 2;

    /// <summary>How far in it comes to rest, as a share of the picture's width.</summary>
    private const float Margin = 0.05f;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => castingService.ActorsStream()
        .Where(actor => actor.Has(Traits.Thing) || actor.Has(Traits.Humanoid))
        .SelectMany(actor => actor.GetTrait(Traits.Idle)
            .Select(isIdle => isIdle ? After.Seconds(Patience) : Observable.Empty<Unit>())
            .Switch()
            .Until(actor.OnDestroyed)
            .Select(_ => actor))
        .Subscribe(BringBack)
        .AddTo(this);

    private void BringBack(IActor actor)
    {
        Vector3 place = actor.Place();
        float across = mainCamera.WorldToViewport(place).X;
        if (across is >= 0 and <= 1)
        {
            return;
        }

        float widthOfUnit = mainCamera.WorldToViewport(place + Vector3.UnitX).X - across;
        var way = new Vector3((Math.Clamp(across, Margin, 1 - Margin) - across) / widthOfUnit, 0, 0);
        if (way.Length() > Farthest)
        {
            return;
        }

        if (actor.Has(Traits.Thing))
        {
            actor.RollTo(((Component)actor).Transform.Position + way);
        }
        else if (Can.GoTo.Run<IGoToBehaviour>(actor).Behaviour is { } walk)
        {
            actor.SuggestBehaviour(castingService, walk, (place + way, ArrivalRadius)).OrNothing()
                .SelectMany(_ => Can.TurnTo.SuggestMoveTo(castingService, actor, mainCamera.Transform.Position))
                .Subscribe()
                .AddTo(this);
        }
    }
}
