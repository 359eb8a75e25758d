using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// The view of a long building wall. It rests while the child builds, moves on when a brick is held at the picture's edge or
/// the hero comes there, and climbs with a tower. When nobody has touched anything for a while, it comes down again; and when
/// there was nobody to play with in it, it goes to the nearest friend.
/// </summary>
public sealed class BuildingCameraTarget : Component, ICameraTarget
{
    /// <summary>Where the edges of the picture begin, as shares of it.</summary>
    private const float SideEdge = 0.12f;
    private const float UpperEdge = 0.22f;
    private const float LowerEdge = 0.24f;
    private const float Speed = 5.5f;
    private const float SecondsUntilDown = 5;
    private const int SecondsAlone = 10;

    [Required] public BuildYourOwnController? wall;
    public int priority;

    /// <summary>The ends of what there is to see, and how the camera is turned.</summary>
    public float left;
    public float right;

    /// <summary>So that the picture ends with the wall.</summary>
    public float highest = 8.7f;
    public Vector3 start;
    public float pitch;

    private readonly Subject<Quaternion> rotation = new();
    private readonly Subject<Vector3> position = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3 place;
    private float idleSeconds;
    private int secondsAlone;

    public Observable<Quaternion> TargetRotationStream => rotation;

    public Observable<Vector3> TargetPositionStream => position;

    public int Priority => priority;

    protected override void OnWake() => place = start;

    protected override void OnStart()
    {
        actorActivityTracker.HeroEachFrame().Subscribe(ShowHero).AddTo(this);
        Every.Seconds(1).Subscribe(_ => LookForFriends()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        idleSeconds = Stage.Get<Pointers>().Main.IsHeld ? 0 : idleSeconds + Time.Delta;
        if (wall!.HeldPlace is { } brick)
        {
            Vector3 seen = mainCamera.WorldToViewport(brick);
            place.X += (Push(seen.X - (1 - SideEdge), SideEdge) - Push(SideEdge - seen.X, SideEdge)) * Speed * Time.Delta;
            place.Y += (Push(seen.Y - (1 - UpperEdge), UpperEdge) - Push(LowerEdge - seen.Y, LowerEdge)) * Speed * Time.Delta;
        }
        else if (idleSeconds > SecondsUntilDown)
        {
            place.Y = start.Y;
        }

        float halfPicture = MathF.Min(mainCamera.HalfSizeAt(wall!.Transform.Position.Z - place.Z).X, (right - left) / 2);
        place = new Vector3(Math.Clamp(place.X, left + halfPicture, right - halfPicture), Math.Clamp(place.Y, start.Y, highest), place.Z);
        position.OnNext(place);
        rotation.OnNext(Rotations.FromEuler(pitch, 0, 0));
    }

    private void LookForFriends()
    {
        List<IActor> friends = [.. castingService.AllActors.Where(static actor => actor.Has(Traits.Humanoid) && ((Component)actor).SceneObject.ActiveInHierarchy)];
        bool isAlone = wall!.HeldPlace == null && friends.Count > 0 && !friends.Exists(friend => friend.IsSeenBy(mainCamera));
        secondsAlone = isAlone ? secondsAlone + 1 : 0;
        if (secondsAlone > SecondsAlone)
        {
            place.X = friends.Select(static friend => friend.Place().X).MinBy(x => MathF.Abs(x - place.X));
        }
    }

    private static float Push(float beyond, float edge) => Math.Clamp(beyond / edge, 0, 1);

    private void ShowHero(Vector3 hero)
    {
        const float wellInside = 0.07f;
        float seen = mainCamera.WorldToViewport(hero).X;
        if (seen is < wellInside or > 1 - wellInside && MathF.Abs(place.X - mainCamera.Transform.Position.X) < 0.5f)
        {
            place.X = hero.X;
        }
    }
}
