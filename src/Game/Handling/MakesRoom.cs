using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// Whoever stands where somebody is put down, or comes to, hops aside, and so does who hides somebody who has just sat down:
/// nobody ends up inside or behind another, and no thing inside another thing.
/// </summary>
public sealed class MakesRoom : Activity, IInstaller
{
    private const float Aside = 1.2f;
    private const float Underfoot = 0.7f;

    /// <summary>So near, two are in each other.</summary>
    private const float Inside = 0.8f;

    /// <summary>So near to somebody, a thing lies on its feet.</summary>
    private const float OnFeet = 0.45f;

    /// <summary>Half of a large one. All of it must stay in the picture.</summary>
    private const float HalfAThing = 0.45f;

    private const float FarthestInFront = 8;

    /// <summary>In pixels.</summary>
    private const float HalfAFigure = 90;

    /// <summary>Who sits up there is in nobody's way.</summary>
    private const float HighSeat = 1.5f;

    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>Of somebody who comes out of thin air, from the sound that announces him.</summary>
    private const float SecondsOfVisit = 5;

    private static readonly List<Trait> PassingBy = [Traits.Walking, Traits.InAir, Traits.Dragged];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    private FreeGround freeGround = null!;

    public void Install(Container container) => container.Bind(this);

    /// <summary>Somebody is about to appear there for a moment. Who stands between him and the child, or comes to, would hide all of it.</summary>
    public void ClearViewOf(Vector3 place) => Every.Seconds(SecondsBetweenLooks, first: 0).Until(After.Seconds(SecondsOfVisit))
        .Subscribe(_ => SendAsideWhoHides(place)).AddTo(this);

    /// <summary>Something solid is there. Whoever stands in it hops out.</summary>
    public void ClearOut(Bounds solid)
    {
        foreach (IActor actor in CastingService.AllActors.ToArray())
        {
            Vector3 place = actor.Place();
            if (FreeGround.IsSomebody(actor) && place.Y < solid.Max.Y && solid.Contains(place with { Y = solid.Center.Y })
                && !IsOnItsWay(actor) && !IsPegged(actor))
            {
                HopAside(actor, solid.Center, isInside: true);
            }
        }
    }

    protected override void OnStart()
    {
        freeGround = new FreeGround(CastingService, Stage.Get<NavigationWorld>(), mainCamera);
        CastingService.ActorsStream()
            .Where(actor => FreeGround.IsSomebody(actor) || actor.Has(Traits.Thing))
            .SelectMany(actor => Comings(actor).SelectMany(_ => After.Frames()).Until(actor.OnDestroyed).Select(_ => actor))
            .Where(actor => !actor.Has(Traits.Dragged) && !Has(actor) && !IsCarried(actor) && (FreeGround.IsSomebody(actor) || !IsPegged(actor)))
            .Subscribe(MakeRoomFor)
            .AddTo(this);
    }

    private static Observable<bool> Comings(IActor actor) =>
        actor.GetTrait(Traits.Dragged).Skip(1).Where(isDragged => !isDragged).Merge(actor.GetTrait(Traits.Idle).Skip(1).Where(isIdle => isIdle));

    private static bool IsPegged(IActor actor) => actor.GetActorComponent<IAnchoringComponent>()?.IsPegged() == true;

    /// <summary>Who sits on somebody's hand, as a cat does, goes along with it.</summary>
    private bool IsCarried(IActor actor) => IsPegged(actor) && CastingService.AllActors.Any(other => other.Holds(actor));

    private static bool IsUnderfoot(Vector3 thing, Vector3 place) => thing.Y < Underfoot && ((thing - place) with { Y = 0 }).Length() < Underfoot;

    /// <summary>Whether somebody stands between the child and who has just sat down.</summary>
    private bool Hides(Vector3 standing, Vector3 seat) =>
        seat.Z - standing.Z is > 0 and < FarthestInFront
            && MathF.Abs(mainCamera.WorldToScreen(standing).X - mainCamera.WorldToScreen(seat).X) < HalfAFigure;

    private void MakeRoomFor(IActor newcomer)
    {
        Vector3 place = newcomer.Place();
        if (place.Y > HighSeat)
        {
            return;
        }

        KickAside(newcomer, place);
        if (FreeGround.IsSomebody(newcomer))
        {
            SendOthersAside(newcomer, place);
        }
        else if (CastingService.AllActors.FirstOrDefault(actor => actor.Has(Traits.Idle) && FreeGround.IsSomebody(actor)
            && Vector3.Distance(actor.Place(), place) < OnFeet) is { } standing)
        {
            KickAside(standing, standing.Place());
        }
    }

    private void SendAsideWhoHides(Vector3 place)
    {
        foreach (IActor other in CastingService.AllActors.Where(actor =>
            FreeGround.IsSomebody(actor) && !IsPegged(actor) && !IsOnItsWay(actor) && Hides(actor.Place(), place)).ToArray())
        {
            HopAside(other, place, isInside: false);
        }
    }

    /// <summary>It is only passing by, or is just making room itself.</summary>
    private bool IsOnItsWay(IActor actor) => actor.HasAny(PassingBy) || Has(actor);

    private void SendOthersAside(IActor newcomer, Vector3 place)
    {
        // Whether it is carried takes longest to find out.
        foreach (IActor other in CastingService.AllActors.Where(actor => actor != newcomer && FreeGround.IsSomebody(actor)
            && (FreeGround.IsIn(actor.Place(), place) || Hides(actor.Place(), place)) && !IsCarried(actor)))
        {
            bool isInside = Vector3.Distance(other.Place(), place) < Inside;
            if (other.Has(Traits.Idle) && FreeGround.IsIn(other.Place(), place))
            {
                HopAside(other, place, isInside);
            }
            else if (other.Has(Traits.Idle) && IsPegged(newcomer) && Hides(other.Place(), place))
            {
                HopAside(other, other.Place(), false);
            }
            else if (newcomer.Has(Traits.Idle)
                && (other.Has(Traits.Waiting) ? FreeGround.IsIn(other.Place(), place) : isInside && !IsOnItsWay(other)))
            {
                // Who sits, dances or plays there stays.
                HopAside(newcomer, other.Place(), isInside);
            }
        }
    }

    /// <summary>
    /// On the side where it stands already. Between instruments there is no room: to the front, then. Who would stay inside another
    /// goes farther.
    /// </summary>
    private void HopAside(IActor actor, Vector3 place, bool isInside)
    {
        float side = actor.Place().X < place.X ? -1 : 1;
        Vector3 beside = actor.Place() with { X = place.X };
        Vector3? free = freeGround.Beside(beside, side, actor) ?? freeGround.Beside(beside with { Y = 0, Z = zPlane }, side, actor);
        if ((free ?? (isInside ? freeGround.Around(actor) : null)) is { } room)
        {
            HopTo(actor, room);
        }
    }

    /// <summary>What lies there is pushed off, one thing here and the next there.</summary>
    private void KickAside(IActor newcomer, Vector3 place)
    {
        List<Vector3> taken = [place];
        List<IActor> underfoot = [];
        foreach (IActor actor in CastingService.AllActors.Where(actor => actor != newcomer && !actor.Has(Traits.Dragged)))
        {
            if (actor.Has(Traits.Thing) && actor.Has(Traits.Idle) && IsUnderfoot(actor.Place(), place))
            {
                underfoot.Add(actor);
            }
            else
            {
                taken.Add(actor.Place());
            }
        }

        foreach (IActor thing in underfoot)
        {
            Vector3 aside = Beside(thing.Place(), place.X, taken);
            if (aside == thing.Place())
            {
                continue;
            }

            // Along the ground: whoever is in the air without an owner is taken for falling. What has come to lie there meanwhile is next.
            taken.Add(aside);
            thing.RollTo(aside).OnComplete(() => KickAside(thing, aside));
        }
    }

    /// <summary>The nearest place in the picture where nothing lies, first on the side where the thing is already.</summary>
    private Vector3 Beside(Vector3 thing, float middle, List<Vector3> taken)
    {
        float side = thing.X < middle ? -Aside : Aside;
        for (int steps = 1; steps <= 4; steps++)
        {
            foreach (float way in (ReadOnlySpan<float>)[side, -side])
            {
                Vector3 aside = thing with { X = middle + way * steps };
                Vector3 edge = aside with { X = aside.X + MathF.CopySign(HalfAThing, way) };
                if (mainCamera.Sees(edge) && !taken.Exists(other => IsUnderfoot(aside, other)))
                {
                    return aside;
                }
            }
        }

        return thing;
    }

    /// <summary>It is ours on the way: whoever hops is neither falling nor a newcomer for whom others would hop in turn.</summary>
    private void HopTo(IActor actor, Vector3 place) => Borrow(actor)?.HopTo(place);
}
