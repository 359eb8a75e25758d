using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.InView;

/// <summary>
/// Who rests beside the picture or half outside walks into it, and things roll: out there no finger could take them again.
/// So it is too when the picture has moved on and cuts somebody off.
/// </summary>
public sealed class BackIntoPicture : Component
{
    /// <summary>Two don't stand closer than this.</summary>
    private const float Shoulders = 0.75f;

    /// <summary>Farther from the ground, there is none to stand on.</summary>
    private const float Ledge = 0.1f;

    /// <summary>In depth, for whoever finds somebody else where he would step.</summary>
    private static readonly float[] Beside = [0, -1, 1, -2];

    /// <summary>As a share of the picture's width: far back, where it is wide, somebody has soon gone so many steps too far.</summary>
    private const float FarthestShare = 0.15f;

    /// <summary>Some games are played in a near view from beginning to end.</summary>
    private const int LooksAtCloseUp = 15;

    /// <summary>What is farther off belongs to another view. Where there is none, nobody is too far.</summary>
    public float farthest = 2;

    /// <summary>Lies at the picture's left edge: nobody rests behind it.</summary>
    public UIRect? cover;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? director;

    private WayIntoView way = null!;
    private StandingStill standing = null!;

    protected override void OnWake() =>
        (way, standing) = (new WayIntoView(mainCamera), new StandingStill(castingService, mainCamera, director, LooksAtCloseUp));

    protected override void OnStart() => Every.Seconds(1).Subscribe(_ =>
    {
        foreach (IActor actor in standing.Look(looks: 1))
        {
            BringBack(actor);
        }
    }).AddTo(this);

    private float Covered() => cover == null ? 0 : ScreenPlaces.Of(cover.SceneObject).Max.X / Stage.Get<Screen>().Width;

    private void BringBack(IActor actor)
    {
        // Bricks stay where they were built, and things on their shelves.
        if (actor.Has(Traits.Brick) || actor.GetActorComponent<IAnchoringComponent>()?.IsPegged() == true)
        {
            return;
        }

        Vector3 place = actor.Place();
        Vector3 step = way.StepInside(place, Covered());
        if (step == Vector3.Zero || way.StepInside(place).Length() > MathF.Max(farthest, FarthestShare * way.WidthAt(place)))
        {
            return;
        }

        if (actor.Has(Traits.Thing))
        {
            actor.RollTo(((Component)actor).Transform.Position + step);
        }
        else if (FreeGround.IsSomebody(actor))
        {
            standing.Send(actor, Room(actor, place + step), this);
        }
    }

    private Vector3 Room(IActor actor, Vector3 place)
    {
        NavigationWorld ground = Stage.Get<NavigationWorld>();
        foreach (float depth in Beside)
        {
            Vector3 room = place + new Vector3(0, 0, depth);
            if (ground.TryFindNearest(room, Ledge, out _) && !IsTaken(room, actor))
            {
                return room;
            }
        }

        return place;
    }

    private bool IsTaken(Vector3 room, IActor actor) =>
        castingService.AllActors.Any(other => other != actor && FreeGround.IsSomebody(other) && Vector3.Distance(other.Place(), room) < Shoulders);
}
