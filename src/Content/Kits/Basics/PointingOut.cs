using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>For when a thing has wobbled in vain: somebody looks at it and calls the child.</summary>
public static class PointingOut
{
    /// <summary>So many calls of a thing nobody has heard before somebody helps out.</summary>
    public const int CallsInVain = 2;

    /// <summary>The nearest hero does who is in view and has time.</summary>
    public static Observable<Unit> PointOut(this ICastingService casting, Vector3 thing, Camera child) =>
        casting.AllActors.Where(hero => hero.Has(Traits.Hero) && hero.Has(Traits.Idle) && hero.IsSeenBy(child)).Nearest(thing) is { } helper
            ? casting.PointOut(thing, child, helper) : Observable.Empty<Unit>();

    public static Observable<Unit> PointOut(this ICastingService casting, Vector3 thing, Camera child, IActor helper) =>
        Can.TurnTo.SuggestMoveTo(casting, helper, thing)
            .SelectMany(_ => Can.Do(Emotions.AttractAttention).Suggest(casting, helper))
            .SelectMany(_ => Can.TurnTo.SuggestMoveTo(casting, helper, child.Transform.Position))
            .Until(casting.WhenOwnershipChanged(helper).AsUnitObservable())
            .AsUnitObservable();
}
