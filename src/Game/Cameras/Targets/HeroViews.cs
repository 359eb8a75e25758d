using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>What views that follow the child's hero have in common.</summary>
internal static class HeroViews
{
    /// <summary>Where the hero is whom the child used last: now, and whenever it has moved. Silent while there is none.</summary>
    public static Observable<Vector3> LastHeroPositions(this IActorActivityTracker tracker) =>
        tracker.LastActiveHero.Select(static hero => hero == null ? Observable.Empty<Vector3>() : PositionsOf(hero.Actor))
            .Switch().DistinctUntilChanged();

    /// <summary>The same every frame, whether it moves or not: who subscribes late has a view in the next frame.</summary>
    public static Observable<Vector3> HeroEachFrame(this IActorActivityTracker tracker) =>
        tracker.LastActiveHero.Where(static hero => hero != null).Select(static hero => PositionsOf(hero!.Actor)).Switch();

    private static Observable<Vector3> PositionsOf(IActor actor) =>
        actor.GetActorComponent<IAnchoringComponent>()?.GetPostionStream(AnchoringComponent.OwnAnchor) ?? Observable.Empty<Vector3>();

    /// <summary>The latest position again whenever the window gets another shape: the view may be another one there.</summary>
    public static Observable<Vector3> AgainWhenResized(this Observable<Vector3> positions) =>
        positions.CombineLatest(Stage.Current.Get<Screen>().Resized.StartWith(Unit.Default), static (position, _) => position);
}

/// <summary>Settings for one shape of the screen.</summary>
public interface IForAspectRatio
{
    /// <summary>Width and height.</summary>
    Vector2 AspectRatio { get; }
}

public static class AspectRatios
{
    /// <summary>The settings for the shape that is nearest to the present screen's.</summary>
    public static T NearestToScreen<T>(this List<T> choices) where T : IForAspectRatio
    {
        float aspect = Stage.Current.Get<Screen>().Aspect;
        T nearest = choices[0];
        foreach (T choice in choices)
        {
            if (Distance(choice, aspect) < Distance(nearest, aspect))
            {
                nearest = choice;
            }
        }

        return nearest;
    }

    private static float Distance(IForAspectRatio choice, float aspect) => MathF.Abs(choice.AspectRatio.X / choice.AspectRatio.Y - aspect);
}

/// <summary>How far a view runs ahead of what it follows: it gives way to speed gently.</summary>
internal struct LookAhead
{
    public float Weight { get; private set; }

    /// <param name="speed">As a share of the highest.</param>
    public float Step(float speed, float weight, float smoothing, Curve transition)
    {
        float share = Math.Clamp(transition.Evaluate(smoothing * Time.Delta), 0, 1);
        return Weight += (speed * weight - Weight) * share;
    }
}
