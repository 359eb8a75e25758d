using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>A ramp: whoever drives onto it takes off, and every other one turns over in the air.</summary>
public sealed class VehicleJumpingOnObstacleActivity : RoadObstacleActivity
{
    private static readonly Vector3 Ahead = new(0, 90, 0);

    public Ease ease = Ease.Linear;
    public float jumpDuration = 1.1f;
    public float jumpHeight = 2.2f;

    /// <summary>Nose up.</summary>
    public float rotationAngle = 25;
    public float flipJumpHeight = 4.5f;
    public SoundId? jumpSoundId = RoadAbilities.Start;
    public SceneObject? jumpVfx;
    public BehaviourDescriptor heroBehaviourDescriptor = Can.Cheer;

    /// <summary>A ramp stays where it is.</summary>
    public override Observable<Unit> ObstacleHit => Observable.Never<Unit>();

    protected override void Hit(Stay vehicle, IActor driver)
    {
        IActor actor = vehicle.Actor;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        vehicle.Undo(() => Land(actor, anchoring));
        KeepSaddleShut(vehicle);
        heroBehaviourDescriptor.Play(driver).Subscribe().AddTo(vehicle);
        actor.GetActorComponent<ISoundComponent>()?.PlaySound(jumpSoundId!, null);
        jumpVfx?.Get<ParticleSystem>()?.Burst(anchoring.GetPosition("rear"), Quaternion.Identity, ((Component)actor).Transform);

        bool turnsOver = Rng.Range(0, 2) == 1;
        Observable<Unit> jump = anchoring.JumpToTarget(anchoring.GetPosition("default"), turnsOver ? flipJumpHeight : jumpHeight, jumpDuration, ease);
        Join.AllEnded([jump, turnsOver ? TurnOver(anchoring) : Tilt(anchoring)]).Subscribe(_ => vehicle.Free()).AddTo(vehicle);
    }

    /// <summary>Whoever is pulled off up there hangs right where the saddle comes down again: it would catch him out of the child's hand.</summary>
    private static void KeepSaddleShut(Stay vehicle)
    {
        if (((Component)vehicle.Actor).SceneObject.GetInChildren<MonoSnapPeg>() is { } saddle)
        {
            saddle.SetCanSnapOverride(false);
            vehicle.Undo(() => saddle.SetCanSnapOverride(true));
        }
    }

    private Observable<Unit> TurnOver(IAnchoringComponent anchoring) =>
        anchoring.RotateLocalByDegrees(new Vector3(-360, 0, 0), jumpDuration * 0.65f, Ease.InQuad);

    private Observable<Unit> Tilt(IAnchoringComponent anchoring) => anchoring.RotateToTarget(Ahead with { X = -rotationAngle },
        jumpDuration / 2, Ease.OutQuad, RotateMode.Shortest)
        .SelectMany(_ => anchoring.RotateToTarget(Ahead, jumpDuration / 2, Ease.InQuad, RotateMode.Shortest));

    /// <summary>Level and on the ground, also for whoever takes it in mid-air.</summary>
    private static void Land(IActor vehicle, IAnchoringComponent anchoring)
    {
        if (vehicle.Exists())
        {
            anchoring.SetRotation(Rotations.FromEuler(Ahead.X, Ahead.Y, Ahead.Z));
            anchoring.SetPosition(anchoring.GetPosition("default") with { Y = 0 }, "default");
        }
    }
}
