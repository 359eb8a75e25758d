using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using R3;

namespace Bravonauts.Content.PlaySets;

/// <summary>What falls from a hand right beside the picture rolls into it: out there no finger could take it again.</summary>
public sealed class RollsIntoPicture : Component
{
    private const float Patience = 0.7f;
    private const float Seconds = 0.5f;

    /// <summary>What lies farther off belongs to another view.</summary>
    private const float Farthest = 2;

    /// <summary>How far in it comes to rest, as a share of the picture's width.</summary>
    private const float Margin = 0.05f;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => castingService.ActorsStream()
        .Where(actor => actor.Has(Traits.Thing))
        .SelectMany(thing => thing.GetTrait(Traits.Idle)
            .Select(isIdle => isIdle ? After.Seconds(Patience) : Observable.Empty<Unit>())
            .Switch()
            .Until(thing.OnDestroyed)
            .Select(_ => thing))
        .Subscribe(Roll)
        .AddTo(this);

    private void Roll(IActor thing)
    {
        Vector3 place = thing.Place();
        float across = mainCamera.WorldToViewport(place).X;
        if (across is >= 0 and <= 1)
        {
            return;
        }

        float widthOfUnit = mainCamera.WorldToViewport(place + Vector3.UnitX).X - across;
        float way = (Math.Clamp(across, Margin, 1 - Margin) - across) / widthOfUnit;
        if (MathF.Abs(way) <= Farthest)
        {
            Transform body = ((Component)thing).Transform;
            Tween slide = body.MoveTo(body.Position + new Vector3(way, 0, 0), Seconds).Ease(Ease.OutCubic);
            thing.GetTrait(Traits.Idle).Where(isIdle => !isIdle).Until(After.Seconds(Seconds)).Subscribe(_ => slide.Kill()).AddTo(this);
        }
    }
}
