using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Rehearsals;

/// <summary>A place that takes what a finger lets go there: a seat, a table, a bin.</summary>
/// <param name="thing">What the child sees of it.</param>
/// <param name="pegs">On which it takes something. None where it swallows what it gets.</param>
/// <param name="seat">For somebody to sit on. None where things are put.</param>
/// <param name="wants">Tells whom, where it has no pegs.</param>
internal sealed class DropTarget(string name, SceneObject thing, MonoSnapPeg[] pegs, MonoSnapPeg? seat = null, Predicate<IActor>? wants = null)
{
    /// <summary>In pixels: what somebody covers who sits there, and a little beside.</summary>
    private const float HalfAFigure = 75;

    /// <summary>In pixels.</summary>
    private const float Beside = 25;

    /// <summary>As a share of the way to the next seat. Half-way either may be meant.</summary>
    private const float NearHalf = 0.3f;

    private const float FigureHeight = 1.6f;

    public string Name => name;

    public bool IsForPeople => seat != null;

    public Vector3 Place => (seat?.Transform ?? thing.Transform).Position;

    public IEnumerable<IActor> Sitters => pegs.Select(static peg => peg.PeggedActors.Value).OfType<IActor>();

    /// <summary>A seat may be shut until its story comes to it. One where somebody sits is not.</summary>
    public bool IsOpen => pegs.Length == 0 || Array.Exists(seat == null ? pegs : [seat], static peg => peg.IsOpen || !peg.IsEmpty());

    /// <summary>It may have taken the actor already, while the finger still holds on. A car that drives past has no room, whoever sits in it.</summary>
    public bool HasRoomFor(IActor actor) =>
        pegs.Length == 0 || Array.Exists(seat == null ? pegs : [seat], peg => peg.IsOpen || peg.PeggedActors.Value == actor);

    public bool IsInPicture
    {
        get
        {
            Vector2 seen = OnScreen(Place);
            float width = thing.Stage.Get<Screen>().Width;
            return seen.X > width * 0.15f && seen.X < width * 0.85f && seen.Y > 0 && seen.Y < Screen.Height;
        }
    }

    private Camera Eye => thing.Scene!.Container.Require<Camera>("main");

    public static List<DropTarget> AllIn(Scene scene)
    {
        List<DropTarget> targets = [];
        foreach (IGrouping<SceneObject, MonoSnapPeg> furniture in scene.FindAll<MonoSnapPeg>()
            .Where(static peg => peg.pegType != PegTypes.Hand && peg.GetInParents<MonoActor>() == null)
            .GroupBy(static peg => peg.Transform.Parent?.SceneObject ?? peg.SceneObject))
        {
            MonoSnapPeg[] pegs = [.. furniture];
            targets.Add(new DropTarget(furniture.Key.Path, furniture.Key, pegs));
            targets.AddRange(pegs.Select(seat => new DropTarget(seat.SceneObject.Path, furniture.Key, pegs, seat)));
        }

        targets.AddRange(scene.FindAll<OverThingActorSource>().Where(static source => source.place != null).GroupBy(static source => source.place!.SceneObject)
            .Select(static mouth => new DropTarget(mouth.Key.Path, mouth.Key, [], wants: WantsOf(mouth))));
        return [.. targets.GroupBy(static target => target.Name)
            .SelectMany(static same => same.Select((target, i) => i == 0 ? target : target.Named($"{same.Key} ({i + 1})")))];
    }

    /// <summary>What the child sees of it, without what lies on it.</summary>
    public Rect Picture(SceneObject? except) => PictureOf(thing, except);

    public static Rect PictureOf(SceneObject furniture, SceneObject? except)
    {
        Renderer[] parts = [.. furniture.GetAllInChildren<Renderer>().Where(part => part is MeshRenderer or SkinnedMeshRenderer
            && part.GetInParents<MonoActor>() == furniture.GetInParents<MonoActor>() && (except == null || !part.Transform.IsBelow(except.Transform)))];
        return parts.Length == 0 ? ScreenPlaces.Of(furniture)
            : ScreenPlaces.Of(parts.Select(static part => part.Bounds).Aggregate(static (all, part) => all.Including(part)),
                furniture.Scene!.Container.Require<Camera>("main"));
    }

    public bool IsPart(SceneObject seen) => seen.Transform.IsBelow(thing.Transform);

    public bool Has(SceneObject item) => pegs.Length == 0
        ? item.IsDestroyed || Owner(item) is not ("IdleActivity" or "NewDragActivity" or "FallActivity" or "BounceActivity" or "MakesRoom")
        : Array.Exists(pegs, peg => (seat == null || seat == peg) && !item.IsDestroyed && item.Get<IAnchoringComponent>()?.parentSnapPeg == (ISnapPeg)peg);

    /// <summary>Also who is thrown off again at once has been there.</summary>
    public IDisposable Watch(IActor actor, Action isTaken)
    {
        MonoSnapPeg[] own = seat == null ? pegs : [seat];
        Array.ForEach(own, peg => peg.OnActorPegged += Tell);
        return Disposable.Create(() => Array.ForEach(own, peg => peg.OnActorPegged -= Tell));

        void Tell(IActor pegged)
        {
            if (pegged == actor)
            {
                isTaken();
            }
        }
    }

    public bool Wants(IActor actor) => wants?.Invoke(actor) ?? true;

    /// <summary>False also where nobody can tell.</summary>
    public bool IsFor(IActor actor) => thing.Scene!.FindAll<ComposablePeggedActivity>().Exists(activity =>
        pegs.Intersect(activity.snapPegs).Any(peg => seat == null || seat == peg)
            && actor.HasAll(activity.mustHaveTraits) && !actor.HasAny(activity.cannotHaveTraits));

    /// <param name="share">From the lower left to the upper right of what is seen of it, and a little beside.</param>
    public Vector2 PointFor(Vector2 share)
    {
        if (seat == null)
        {
            Rect seen = Picture(except: null);
            return seen.Min - new Vector2(Beside) + share * (seen.Size + new Vector2(2 * Beside));
        }

        // Between two seats the nearer one is meant, whether they are beside or behind each other.
        Vector2 place = OnScreen(seat.Transform.Position);
        float height = OnScreen(seat.Transform.Position + new Vector3(0, FigureHeight, 0)).Y - place.Y;
        (Vector2 least, Vector2 most) = (new Vector2(-HalfAFigure, 0), new Vector2(HalfAFigure, height));
        foreach (MonoSnapPeg other in thing.Scene!.FindAll<MonoSnapPeg>().Where(other => other != seat && IsSeat(other)))
        {
            Vector2 way = OnScreen(other.Transform.Position) - place;
            if (MathF.Abs(way.X) > 2 * HalfAFigure || MathF.Abs(way.Y) > height || way.LengthSquared() < 1)
            {
                continue;
            }

            bool isBeside = MathF.Abs(way.X) / HalfAFigure > MathF.Abs(way.Y) / height;
            Vector2 border = isBeside ? new Vector2(way.X * NearHalf, 0) : new Vector2(0, height / 2 + way.Y * NearHalf);
            (least, most) = isBeside
                ? way.X < 0 ? (least with { X = MathF.Max(least.X, border.X) }, most) : (least, most with { X = MathF.Min(most.X, border.X) })
                : way.Y < 0 ? (least with { Y = MathF.Max(least.Y, border.Y) }, most) : (least, most with { Y = MathF.Min(most.Y, border.Y) });
        }

        return place + least + share * (most - least);
    }

    /// <summary>What belongs there says most. A bin takes all that is let go there, but throws back what isn't on its sign.</summary>
    private static Predicate<IActor>? WantsOf(IEnumerable<OverThingActorSource> sources)
    {
        IActorFilter? filter = (sources.OfType<BroughtOverActorSource>().Select(static source => source.actorFilterObject).FirstOrDefault(static carrier => carrier != null)
            ?? sources.OfType<LetGoOverActorSource>().FirstOrDefault()?.actorFilterObject)?.Get<IActorFilter>();
        return filter == null ? null : filter.IsAllowed;
    }

    private static bool IsSeat(MonoSnapPeg peg) =>
        peg.SceneObject.ActiveInHierarchy && peg.peggedTrait != null && peg.pegType != PegTypes.Hand && peg.GetInParents<MonoActor>() == null;

    private static string Owner(SceneObject item)
    {
        MonoActor actor = item.Get<MonoActor>()!;
        return item.Scene!.Container.Require<ICastingService>().GetActorOwnerStream(actor).Value?.GetType().Name ?? "";
    }

    private DropTarget Named(string other) => new(other, thing, pegs, seat, wants);

    private Vector2 OnScreen(Vector3 place) => Eye.WorldToScreen(place).XY();
}
