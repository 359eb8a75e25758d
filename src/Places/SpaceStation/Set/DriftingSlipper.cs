/*
 * Keeps a slipper drifting between random points of room, each arrival starting the next drift,
 * while a touch starts a faster one at once.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A slipper that drifts about in search of its foot. Whoever touches it is not the one: it shakes itself and goes on elsewhere.</summary>
internal sealed class DriftingSlipper : Component
{
    private const float UnitsPerSecond = 0.45f;
    private const float Hurry = 2.6f;

    private static readonly Model Look = new("Slipper", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(0.17f, 0.05f, 0.34f), default, StationLook.Cream);
        make.Ball(new Vector3(0.16f, 0.13f, 0.2f), new Vector3(0, 0.04f, 0.13f), Bright.Pink);
        make.Tube([new(-0.14f, 0.08f, 0), new(0, 0.17f, -0.02f), new(0.14f, 0.08f, 0)], 0.045f, Bright.White);
        make.Ball(0.07f, new Vector3(0, 0.2f, 0.13f), Bright.White);
    });

    /// <summary>Where it looks, corner to corner.</summary>
    public Bounds room;

    /// <summary>
    /// Carries the speed of the next drift, in units per second.
    /// </summary>
    private readonly Subject<float> leaves = new();

    public static void AddTo(Scene scene)
    {
        SceneObject slipper = Look.AddTo(scene, new Vector3(-1.7f, 5.2f, 2.6f), scale: 1.5f);
        slipper.AnswerTouch("sfx_squeak", Particles.Sparkle, swing: 24);
        slipper.Add<DriftingSlipper>(it => it.room = Bounds.FromCenter(new Vector3(0.4f, 5, 2.4f), new Vector3(11, 1.8f, 1.2f)));
    }

    protected override void OnStart()
    {
        Get<TouchInputComponent>()!.OnPointerDown.Subscribe(_ => leaves.OnNext(Hurry)).AddTo(this);
        // StartWith sets the first drift going. Switch drops the old drift when a touch sends
        // Hurry, so its arrival counts no more; the arrival of the hurried one sends the slow
        // speed again.
        leaves.StartWith(UnitsPerSecond).Select(Drift).Switch().Subscribe(_ => leaves.OnNext(UnitsPerSecond)).AddTo(this);
    }

    /// <summary>Toe first, as slippers do.</summary>
    private Observable<Unit> Drift(float speed)
    {
        Vector3 goal = Rng.InBounds(room);
        Vector3 way = goal - Transform.Position;
        // The tilt is drawn anew for each drift, on top of the direction of travel.
        Transform.RotateTo(Rotations.ToEuler(Rotations.Look(way)) + new Vector3(Rng.Range(-25f, 25f), 0, Rng.Range(-30f, 30f)), 2.5f)
            .Ease(Ease.InOutSine);
        // SpeedBased reads the number as units per second and not as a duration: 4.5 units take 10
        // seconds at 0.45.
        return Transform.MoveTo(goal, speed).SpeedBased().Ease(Ease.InOutSine).ToObservable().AsUnitObservable();
    }
}
